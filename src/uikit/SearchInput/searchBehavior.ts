import type { IconName } from '../tokens/iconGlyphs';

/** Which buttons a search field shows, and their icons. */
export interface SearchBehavior {
  /** Cancels the search; else its icon is only a sign. */
  isLeftButtonEnabled: boolean;
  leftIconName: IconName;
  /** Of the button that clears the text. */
  inlineActionIconName: IconName;
  /** Cancels the search as well, and says so in a word. */
  shouldShowRightButton: boolean;
}

export const defaultBehavior: SearchBehavior = {
  isLeftButtonEnabled: false,
  leftIconName: 'search',
  inlineActionIconName: 'close-filled',
  shouldShowRightButton: false,
};
