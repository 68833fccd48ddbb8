import type { LoadFonts } from './contract';

const TIMEOUT_MS = 12_000;

const failAfterTimeout = () =>
  new Promise<never>((_, reject) => {
    setTimeout(() => reject(new Error('The fonts did not come in time')), TIMEOUT_MS);
  });

const load = (name: string, file: unknown) => {
  // In the web build, importing a font file returns its URL.
  const face = new FontFace(name, `url(${JSON.stringify(file)})`);
  document.fonts.add(face);
  return face.load();
};

/** Fonts that load after the timeout are still used from then on. */
export const loadFonts: LoadFonts = async (table) => {
  await Promise.race([Promise.all(Object.entries(table).map(([name, file]) => load(name, file))), failAfterTimeout()]);
};
