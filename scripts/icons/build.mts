/** Builds the icon font from its drawings: `npx tsx scripts/icons/build.mts`. The output is reproducible. */
import { writeFileSync } from 'node:fs';
import svg2ttf from 'svg2ttf';
import { type IconName, iconGlyphs } from '../../src/uikit/tokens/iconGlyphs.ts';
import { signs } from './glyphs/signs.mts';
import { tasks } from './glyphs/tasks.mts';
import { things } from './glyphs/things.mts';
import type { Point, Shape } from './shapes.mts';
import { type Segment, trace } from './trace.mts';

const FONT = 'src/assets/icons/didavadaz.ttf';
const EM = 960;
// About that of Inter, so that icons are aligned with the text beside them.
const DESCENT = 220;

const drawings: Record<IconName, Shape> = { ...signs, ...things, ...tasks };

const at = ([x, y]: Point) => `${Math.round((x * EM) / 24)} ${Math.round(EM - DESCENT - (y * EM) / 24)}`;

const toPath = (contour: Segment[]) => {
  const start = contour.at(-1) as Segment;
  const segments = contour.map(({ handle, to }) => (handle ? `Q${at(handle)} ${at(to)}` : `L${at(to)}`));
  return `M${at(start.to)}${segments.join('')}Z`;
};

const glyphs = Object.entries(iconGlyphs).map(([name, code]) => {
  const outline = trace(drawings[name as IconName])
    .map(toPath)
    .join('');
  return `<glyph glyph-name="${name}" unicode="&#${code};" d="${outline}"/>`;
});

const font = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="didavadaz" horiz-adv-x="${EM}">
<font-face font-family="didavadaz" units-per-em="${EM}" ascent="${EM - DESCENT}" descent="${-DESCENT}"/>
<missing-glyph horiz-adv-x="${EM}"/>${glyphs.join('\n')}</font></defs></svg>`;

const file = Buffer.from(svg2ttf(font, { ts: 0, version: '1.0' }).buffer);
writeFileSync(FONT, file);
console.warn(`${FONT}: ${glyphs.length} glyphs, ${file.length} bytes`);
