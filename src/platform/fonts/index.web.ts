import type { LoadFonts } from './contract';

const LONGEST_WAIT_IN_MS = 12_000;

const giveUpLater = () =>
  new Promise<never>((_, reject) => {
    setTimeout(() => reject(new Error('The fonts did not come in time')), LONGEST_WAIT_IN_MS);
  });

const load = (name: string, file: unknown) => {
  // The browser's build makes an address of a file.
  const face = new FontFace(name, `url(${JSON.stringify(file)})`);
  document.fonts.add(face);
  return face.load();
};

/** Those that come too late are still drawn with from then on. */
export const loadFonts: LoadFonts = async (table) => {
  await Promise.race([Promise.all(Object.entries(table).map(([name, file]) => load(name, file))), giveUpLater()]);
};
