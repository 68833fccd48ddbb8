import type { Clipboard } from './contract';

const write = async (text: string) => {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
};

/** Fallback for pages served over plain http, where browsers don't offer the Clipboard API. */
const writeByCommand = (text: string) => {
  let isWritten = false;
  const put = (event: ClipboardEvent) => {
    event.preventDefault();
    event.clipboardData?.setData('text/plain', text);
    isWritten = event.clipboardData !== null;
  };
  document.addEventListener('copy', put, true);
  const isDone = document.execCommand('copy');
  document.removeEventListener('copy', put, true);
  return isDone && isWritten;
};

export const clipboard: Clipboard = {
  copy: async (text) => (await write(text)) || writeByCommand(text),
};
