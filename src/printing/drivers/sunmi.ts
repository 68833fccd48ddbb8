import type { HorizontalAlign, PrinterLayoutSettings, TextPayload } from '../types';

/** What Sunmi's two kinds of printers have in common. */

export const alignments = { left: 0, center: 1, right: 2 } as const satisfies Record<HorizontalAlign, number>;

export const toRawData = (...bytes: number[]) => btoa(String.fromCharCode(...bytes));

/** Half a line cannot be fed. */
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
 * A job that is handed over to a printer that is gone would be lost without a word, so it is asked for first. Then the
 * calls are handed over without waiting for each: the module keeps their order. One that it refuses fails the job.
 */
export const handOver = async (isThere: boolean | Promise<boolean>, print: () => unknown[], signal: AbortSignal) => {
  if (!(await isThere)) throw new Error('The printer is not connected.');
  if (!signal.aborted) await Promise.all(print());
};
