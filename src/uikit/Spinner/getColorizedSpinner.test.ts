/*
 * Checks the colour and opacity that end up in the stroke of the generated spinner animation.
 */
import { Colors } from '../tokens/Colors';
import { getColorizedSpinner } from './getColorizedSpinner';

const strokeOf = (color?: string) => {
  // Searches the serialised animation for its first stroke. Channels are stored as fractions of 1,
  // so 1 becomes 255. Without a match the results are NaN and the comparison fails.
  const [, red, green, blue, opacity] =
    /"ty":"st","c":\{"a":0,"k":\[([\d.]+),([\d.]+),([\d.]+),1\]\},"o":\{"a":0,"k":(\d+)\}/.exec(
      JSON.stringify(getColorizedSpinner(color)),
    ) ?? [];
  return { color: [red, green, blue].map((channel) => Math.round(Number(channel) * 255)), opacity: Number(opacity) };
};
/**
 * Opacity is a percentage here.
 */
const DEFAULT = { color: [0, 110, 55], opacity: 100 };

it.each([
  ['#EB4755', { color: [235, 71, 85], opacity: 100 }],
  ['#eb4755', { color: [235, 71, 85], opacity: 100 }],
  [Colors.content.secondary, { color: [0, 10, 7], opacity: 100 }],
  ['rgba(1,2,3,0.5)', { color: [1, 2, 3], opacity: 100 }],
  ['transparent', { color: [0, 0, 0], opacity: 0 }],
  ['tomato', DEFAULT],
  ['#12', DEFAULT],
  ['', DEFAULT],
  [undefined, DEFAULT],
])('draws a spinner of colour %s', (color, stroke) => {
  expect(strokeOf(color)).toEqual(stroke);
});
