export interface Clipboard {
  /** Tells whether the text lies on the clipboard now: a browser may refuse. Belongs into the handler of a press. */
  copy(text: string): Promise<boolean>;
}
