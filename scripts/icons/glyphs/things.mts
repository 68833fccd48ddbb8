import {
  arc,
  box,
  circle,
  closed,
  curve,
  cut,
  fill,
  join,
  line,
  type Shape,
  solid,
  stroke,
  turned,
} from '../shapes.mts';
import { crossed } from './signs.mts';

const dot = (x: number, y: number, radius = 1.3) => fill(circle(x, y, radius));

const bell = closed(
  arc(12, 9.5, 5.5, 180, 360),
  curve(17.5, 9.5, 17.5, 13.5, 18.5, 14.5, 20, 17),
  curve(4, 17, 5.5, 14.5, 6.5, 13.5, 6.5, 9.5),
);
const bubble = closed(
  arc(6, 7, 3, 180, 270),
  arc(18, 7, 3, 270, 360),
  arc(18, 14, 3, 0, 90),
  line(11.5, 17, 7, 20.5, 7, 17),
  arc(6, 14, 3, 90, 180),
);
const note = box(3, 6, 18, 12, 2);
const lens = closed(curve(2.5, 12, 6.5, 4, 17.5, 4, 21.5, 12), curve(21.5, 12, 17.5, 20, 6.5, 20, 2.5, 12));
const eye = join(stroke(lens), fill(circle(12, 12, 3.2)));
const basketBody = line(4.5, 11, 6.3, 20, 17.7, 20, 19.5, 11, 4.5, 11);
const basketRim = [line(3, 11, 21, 11), curve(6.5, 11, 7.5, 1.5, 16.5, 1.5, 17.5, 11)];
const star = Array.from({ length: 11 }, (_, step) => {
  const [angle, radius] = [(step / 5 - 0.5) * Math.PI, step % 2 ? 4 : 8.8];
  return [12 + radius * Math.cos(angle), 12.6 + radius * Math.sin(angle)] as const;
});
const cog = Array.from({ length: 97 }, (_, step) => {
  const angle = (step / 96) * 2 * Math.PI;
  const radius = 7.6 + 1.4 * Math.tanh(4 * Math.cos(angle * 8));
  return [12 + radius * Math.cos(angle), 12 + radius * Math.sin(angle)] as const;
});
const hand = closed(
  line(7.5, 11, 11, 3.5),
  curve(11, 3.5, 13, 3.5, 14.2, 4.8, 14, 6.5),
  line(13.5, 9.8),
  arc(19, 11.8, 2, 270, 370),
  arc(17.6, 18.5, 2, 10, 90),
  line(7.5, 20.5),
);
const thumb = stroke(hand, line(3.5, 11, 3.5, 20.5));
const flake = [line(12, 3, 12, 21), line(9, 4.5, 12, 7.5, 15, 4.5), line(9, 19.5, 12, 16.5, 15, 19.5)];

export const things = {
  basket: stroke(basketBody, ...basketRim),
  'basket-filled': cut(
    join(solid(basketBody), stroke(...basketRim)),
    stroke(line(9.7, 14, 9.9, 17), line(14.3, 14, 14.1, 17)),
  ),
  'bell-filled': join(solid(bell), stroke(line(12, 3, 12, 4)), fill(closed(arc(12, 19.6, 2.7, 0, 180)))),
  bubble: stroke(bubble),
  'bubble-filled': solid(bubble),
  'bug-filled': join(
    cut(
      solid(closed(arc(12, 11, 4, 180, 360), arc(12, 16, 4, 0, 180))),
      stroke(line(6, 10, 18, 10)),
      stroke(line(12, 13, 12, 17)),
    ),
    stroke(line(9.5, 5.5, 8, 3), line(14.5, 5.5, 16, 3)),
    stroke(line(7, 12.5, 3.5, 10.5), line(7, 15, 3, 15), line(7.5, 17.5, 4, 20)),
    stroke(line(17, 12.5, 20.5, 10.5), line(17, 15, 21, 15), line(16.5, 17.5, 20, 20)),
  ),
  cash: join(stroke(note, circle(12, 12, 2.2)), dot(6.8, 12, 1), dot(17.2, 12, 1)),
  'cash-filled': cut(solid(note), dot(12, 12, 3), dot(6.2, 12, 1), dot(17.8, 12, 1)),
  copy: join(cut(stroke(box(3, 3, 12, 12, 2)), fill(box(9, 9, 12, 12, 2))), stroke(box(9, 9, 12, 12, 2))),
  eye,
  'eye-crossed': crossed(eye),
  'food-filled': join(
    stroke(line(5, 3, 5, 8), line(8.5, 3, 8.5, 21), line(12, 3, 12, 8), arc(8.5, 8, 3.5, 0, 180)),
    solid(closed(line(18, 3), curve(18, 3, 15.5, 5, 15, 9, 15.5, 13), line(18, 13))),
    stroke(line(18, 3, 18, 21)),
  ),
  order: stroke(
    line(5, 3, 19, 3, 19, 20.5, 16.7, 19, 14.3, 20.5, 12, 19, 9.7, 20.5, 7.3, 19, 5, 20.5, 5, 3),
    line(9, 8, 15, 8),
    line(9, 12.5, 15, 12.5),
  ),
  'pic-alt': join(
    stroke(box(3, 4, 18, 16, 2), line(4, 17.5, 9.5, 12, 13, 15.5, 15.5, 13, 20, 17.5)),
    dot(15.5, 8.7, 1.6),
  ),
  pickup: join(
    fill(circle(13.3, 4.2, 2.2)),
    stroke(line(12.3, 9, 11, 14.3), line(11, 14.3, 14.3, 17, 15, 21.5), line(11, 14.3, 9.8, 18, 7, 21.5)),
    stroke(line(12.3, 9, 15, 12, 18.5, 12.5), line(12.3, 9, 8.5, 10.7, 7.3, 14)),
  ),
  print: join(
    cut(stroke(box(3, 8.5, 18, 9, 2)), fill(box(7, 14, 10, 7, 0.5))),
    stroke(line(7, 8.5, 7, 3, 17, 3, 17, 8.5), box(7, 14, 10, 7, 0.5)),
  ),
  setting: stroke(cog, circle(12, 12, 2.8)),
  'share-ios': stroke(
    line(8, 9.5, 5, 9.5, 5, 21, 19, 21, 19, 9.5, 16, 9.5),
    line(12, 3, 12, 15),
    line(8, 6.8, 12, 2.8, 16, 6.8),
  ),
  'star-filled': solid(star),
  'tag-cold': stroke(...[0, 60, 120].flatMap((angle) => flake.map((path) => turned(path, angle)))),
  'thumbs-down': (x, y) => thumb(x, 24 - y),
  'thumbs-up': thumb,
} satisfies Record<string, Shape>;
