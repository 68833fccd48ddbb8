import type { LoadFonts } from './contract';

let fail: (error: Error) => void = () => {};
const loading = new Promise<void>((_, reject) => {
  fail = reject;
});

/** The fonts stay pending until a test calls this. */
export const failFonts = (error: Error) => fail(error);

export const loadFonts: LoadFonts = () => loading;
