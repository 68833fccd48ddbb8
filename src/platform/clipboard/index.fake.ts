import type { Clipboard } from './contract';

interface FakeClipboard extends Clipboard {
  text: string | null;
  isRefused: boolean;
}

export const clipboard: FakeClipboard = {
  text: null,
  isRefused: false,
  async copy(text) {
    if (clipboard.isRefused) return false;
    clipboard.text = text;
    return true;
  },
};
