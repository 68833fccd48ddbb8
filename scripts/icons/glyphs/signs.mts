import { arc, circle, cut, fill, grown, join, line, type Path, type Shape, solid, stroke, turned } from '../shapes.mts';

const dot = (x: number, y: number) => fill(circle(x, y, 1.3));
const disc = fill(circle(12, 12, 10));
const ring = stroke(circle(12, 12, 9));

const cross = (reach: number) =>
  stroke(line(12 - reach, 12 - reach, 12 + reach, 12 + reach), line(12 + reach, 12 - reach, 12 - reach, 12 + reach));
const tick = stroke(line(7.5, 12.3, 10.7, 15.5, 16.5, 9));
const hands = line(12, 7, 12, 12, 15.5, 14);

const triangle: Path = line(12, 4, 21, 19.5, 3, 19.5, 12, 4);
const warning = join(stroke(line(12, 10, 12, 13.5)), dot(12, 16.8));
const exclamation = join(stroke(line(12, 7, 12, 12.5)), dot(12, 16.5));
const letter = join(stroke(line(12, 11.5, 12, 16.5)), dot(12, 7.8));
const question = join(stroke([...arc(12, 9.6, 2.7, 190, 410), ...line(12, 13.4)]), dot(12, 16.9));

const turn = stroke(arc(12, 12, 8, 25, 318), line(18.6, 3, 18.6, 7.6, 14, 7.6));
const loop = [line(17, 3, 20.5, 6.5, 17, 10), [...line(20, 6.5), ...arc(7.5, 10.5, 4, 270, 180), ...line(3.5, 11)]];

const sealed = fill(
  Array.from({ length: 97 }, (_, step) => {
    const angle = (step / 96) * 2 * Math.PI;
    const radius = 9.3 + 0.7 * Math.cos(angle * 8);
    return [12 + radius * Math.cos(angle), 12 + radius * Math.sin(angle)];
  }),
);

export const signs = {
  alert: join(stroke(triangle), warning),
  'alert-filled': cut(solid(triangle), warning),
  'arrow-left': stroke(line(20, 12, 4, 12), line(11, 5, 4, 12, 11, 19)),
  burger: stroke(line(4, 6, 20, 6), line(4, 12, 20, 12), line(4, 18, 20, 18)),
  'check-circle-filled': cut(disc, tick),
  checkmark: stroke(line(4.5, 12.5, 9.5, 17.5, 19.5, 6.5)),
  'chevron-down': stroke(line(5, 8.5, 12, 15.5, 19, 8.5)),
  'chevron-left': stroke(line(15.5, 5, 8.5, 12, 15.5, 19)),
  'chevron-right': stroke(line(8.5, 5, 15.5, 12, 8.5, 19)),
  'circle-check-filled': cut(disc, tick),
  'circle-times-filled': cut(disc, cross(3.5)),
  clock: join(ring, stroke(hands)),
  'clock-filled': cut(disc, stroke(hands)),
  close: cross(6.5),
  'close-filled': cut(disc, cross(3.5)),
  'discount-filled': cut(sealed, stroke(line(9, 15, 15, 9)), dot(8.7, 8.9), dot(15.3, 15.1)),
  'error-filled': cut(disc, exclamation),
  help: join(ring, question),
  'history-alt': join((x, y) => turn(24 - x, y), stroke(line(12, 8, 12, 12, 15, 13.8))),
  info: join(ring, letter),
  'info-filled': cut(disc, letter),
  plus: stroke(line(12, 4, 12, 20), line(4, 12, 20, 12)),
  refresh: turn,
  reorder: stroke(...loop, ...loop.map((path) => turned(path, 180))),
  search: stroke(circle(10.5, 10.5, 6.5), line(15.3, 15.3, 20, 20)),
} satisfies Record<string, Shape>;

/** The shape crossed out, with a gap beside the line. */
export const crossed = (shape: Shape): Shape => {
  const slash = stroke(line(4, 4, 20, 20));
  return join(cut(shape, grown(1.2, slash)), slash);
};
