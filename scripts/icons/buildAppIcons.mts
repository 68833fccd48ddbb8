/** Creates Android's icons for the app and its notifications: `npx tsx scripts/icons/buildAppIcons.mts`. */
import { writeFileSync } from 'node:fs';
import { crc32, deflateSync } from 'node:zlib';
import { arc, circle, closed, fill, join, line, type Shape, stroke } from './shapes.mts';

const GRID = 24;
const cloche = join(fill(circle(12, 6, 1.5), closed(arc(12, 16, 8.5, 180, 360))), stroke(line(3, 18.5, 21, 18.5)));

const toChunk = (name: string, content: Buffer) => {
  const body = Buffer.concat([Buffer.from(name), content]);
  const [length, sum] = [Buffer.alloc(4), Buffer.alloc(4)];
  length.writeUInt32BE(content.length);
  sum.writeUInt32BE(crc32(body));
  return Buffer.concat([length, body, sum]);
};

/** The shape in white on a transparent background, `size` pixels wide. The drawing takes `part` of the width. */
const toPng = (shape: Shape, size: number, part: number) => {
  const unit = (size * part) / GRID;
  const toGrid = (pixel: number) => (pixel + 0.5 - size / 2) / unit + GRID / 2;
  const rows = Array.from({ length: size }, (_row, y) => {
    const opacities = Array.from({ length: size }, (_pixel, x) => 0.5 - shape(toGrid(x), toGrid(y)) * unit);
    // Each row starts with its filter (0 is none). Each pixel consists of brightness and opacity.
    return [0, ...opacities.flatMap((opacity) => [255, Math.round(255 * Math.min(1, Math.max(0, opacity)))])];
  });
  const header = Buffer.alloc(13);
  header.writeUInt32BE(size, 0);
  header.writeUInt32BE(size, 4);
  header.set([8, 4], 8);
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    toChunk('IHDR', header),
    toChunk('IDAT', deflateSync(Buffer.from(rows.flat()), { level: 9 })),
    toChunk('IEND', Buffer.alloc(0)),
  ]);
};

writeFileSync('src/assets/noticeIcon.png', toPng(cloche, 96, 1));
// Launchers crop the icon to their own shape. Only a circle of three fifths of the width is always visible.
writeFileSync('src/assets/launcherIcon.png', toPng(cloche, 432, 0.5));
