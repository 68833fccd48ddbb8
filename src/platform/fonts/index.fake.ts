import type { LoadFonts } from './contract';

let fail: (error: Error) => void = () => {};
const loading = new Promise<void>((_, reject) => {
  fail = reject;
});

/** The fonts are on their way until this says that they won't come. */
export const failFonts = (error: Error) => fail(error);

export const loadFonts: LoadFonts = () => loading;
