/**
 * Creates the app's fonts, subsets of Inter: `node scripts/fonts/build.mjs`. A full font has 340 KB, mostly for languages that
 * the app doesn't support, and the first screen waits for these files. Other characters are rendered in the system's fonts.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import subsetFont from 'subset-font';

// Latin, Greek and Cyrillic letters of the app's languages, punctuation, currencies, arrows and signs.
const RANGES = [
  [0x20, 0x17f],
  [0x18f, 0x18f],
  [0x218, 0x21b],
  [0x259, 0x259],
  [0x2bc, 0x2bc],
  [0x384, 0x3ce],
  [0x400, 0x45f],
  [0x490, 0x491],
  [0x2010, 0x203a],
  [0x20a0, 0x20bf],
  [0x2116, 0x2116],
  [0x2122, 0x2122],
  [0x2190, 0x2193],
  [0x2212, 0x2212],
  [0x2248, 0x2265],
];
/** Android only supports ttf. Browsers get woff2, which is a quarter smaller than a gzipped ttf. */
const FORMATS = { ttf: 'sfnt', woff2: 'woff2' };

const characters = RANGES.flatMap(([from, to]) =>
  Array.from({ length: to - from + 1 }, (_, offset) => String.fromCodePoint(from + offset)),
).join('');

const FACES = {
  'Inter-Regular': { source: '400Regular/Inter_400Regular', characters },
  'Inter-SemiBold': { source: '600SemiBold/Inter_600SemiBold', characters },
  'Inter-Black': { source: '900Black/Inter_900Black', characters: '0123456789' },
};

for (const [name, { source, characters }] of Object.entries(FACES)) {
  const fullFont = readFileSync(`node_modules/@expo-google-fonts/inter/${source}.ttf`);
  for (const [ending, targetFormat] of Object.entries(FORMATS)) {
    const face = await subsetFont(fullFont, characters, {
      targetFormat,
      noHinting: true,
      keepFeatures: ['calt', 'case', 'ccmp', 'kern', 'locl', 'mark', 'mkmk', 'tnum'],
    });
    writeFileSync(`src/assets/fonts/${name}.${ending}`, face);
    console.warn(`${name}.${ending}: ${face.length} bytes`);
  }
}
