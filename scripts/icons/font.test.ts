import { readFileSync } from 'node:fs';
import { iconGlyphs } from '@/uikit/tokens/iconGlyphs';

/** Reads the code points of a TrueType file from the character map of format 12. */
function readCodePoints(font: Buffer) {
  const listing = font.indexOf('cmap');
  const map = font.readUInt32BE(listing + 8);
  const tables = Array.from({ length: font.readUInt16BE(map + 2) }, (_, n) => map + font.readUInt32BE(map + 8 + n * 8));
  const ranges = tables.find((table) => font.readUInt16BE(table) === 12) ?? 0;
  return Array.from({ length: font.readUInt32BE(ranges + 12) }, (_, n) => {
    const [first, last] = [font.readUInt32BE(ranges + 16 + n * 12), font.readUInt32BE(ranges + 20 + n * 12)];
    return Array.from({ length: last - first + 1 }, (_range, offset) => first + offset);
  }).flat();
}

it('the committed icon font contains every glyph of the table', () => {
  const drawn = new Set(readCodePoints(readFileSync('src/assets/icons/didavadaz.ttf')));
  expect(Object.entries(iconGlyphs).filter(([, code]) => !drawn.has(code))).toEqual([]);
});
