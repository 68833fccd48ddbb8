interface OnPaper {
  align: 'left' | 'center' | 'right';
}

/** One step of a job for a printer made of software. Sizes are in dots; eight dots are a millimetre. */
export type PaperCommand =
  | { type: 'feed' /** May be a fraction. */; lines: number }
  | (PaperStyle & { type: 'text' /** Printed as it is; a line ends at its line break. */; text: string })
  | (OnPaper & {
      type: 'image';
      width: number;
      height: number;
      /** An image that the printer holds… */
      name?: string;
      /** …or a PNG in Base64. */
      png?: string;
    });

/** How the text that follows is to look. */
export interface PaperStyle extends OnPaper {
  bold: boolean;
  underline: boolean;
  /** Of each letter. */
  width: number;
  height: number;
}

export const toPaperAlign = (code: 0 | 1 | 2) => (['left', 'center', 'right'] as const)[code];
