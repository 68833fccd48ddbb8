export interface Clipboard {
  /** Resolves to false when the text wasn't copied. Call it in a press handler: elsewhere browsers may refuse. */
  copy(text: string): Promise<boolean>;
}
