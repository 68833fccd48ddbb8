import type { PrinterLayoutSettings } from '../types';

/** How many large characters fit on a line. */
export const getLargeWidth = ({ charactersPerLine, largeCharactersPerLine, largeTextScale }: PrinterLayoutSettings) =>
  largeCharactersPerLine ?? Math.floor(charactersPerLine / largeTextScale);
