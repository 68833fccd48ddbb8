import type { HorizontalAlign, PrinterLayoutSettings, TextPayload } from '../types';

/** Shared by the drivers of both types of Sunmi printers. */

export const alignments = { left: 0, center: 1, right: 2 } as const satisfies Record<HorizontalAlign, number>;

export const toRawData = (...bytes: number[]) => btoa(String.fromCharCode(...bytes));

/** Sunmi printers can't feed half a line. */
export const toLineBreaks = (height: number) => '\n'.repeat(Math.floor(height));

export const toLines = (text: TextPayload['text']) =>
  [text]
    .flat()
    .map((line) => `${line}\n`)
    .join('');

export const makeSunmiLayout = (charactersPerLine: number): PrinterLayoutSettings => ({
  charactersPerLine,
  largeCharactersPerLine: 25,
  largeTextScale: 2,
  hasRoundedBubbleCorners: false,
  hasImageSupport: true,
  hasBottomMargin: true,
  hasEncodedLogo: true,
});

/**
 * Checks the connection first, because a disconnected printer would lose the job without an error. Then it makes all
 * calls at once: the module keeps their order. If one call fails, so does the job.
 */
export const sendJob = async (isConnected: boolean | Promise<boolean>, print: () => unknown[], signal: AbortSignal) => {
  if (!(await isConnected)) throw new Error('The printer is not connected.');
  if (!signal.aborted) await Promise.all(print());
};
