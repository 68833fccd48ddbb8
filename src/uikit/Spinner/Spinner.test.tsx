/*
 * Checks that colours are read into red, green, blue and opacity, with one default for input that
 * can't be parsed or is missing.
 */
import { Colors } from '../tokens/Colors';
import { getRingColor } from './Spinner';

const DEFAULT = [0, 110, 55, 0.83];

it.each([
  ['#EB4755', [235, 71, 85, 1]],
  ['#eb4755', [235, 71, 85, 1]],
  [Colors.content.secondary, [0, 10, 7, 0.63]],
  ['rgba(1,2,3,0.5)', [1, 2, 3, 0.5]],
  ['transparent', [0, 0, 0, 0]],
  ['tomato', DEFAULT],
  ['#12', DEFAULT],
  ['', DEFAULT],
  [undefined, DEFAULT],
])('reads the colour %s', (color, parts) => {
  expect(getRingColor(color)).toEqual(parts);
});
