/*
 * Checks that sample tokens resolve to the colour of the right scheme and that no name gets lost.
 */
import { Colors } from './Colors';
import { FontTypes } from './FontTypes';
import { StaticDarkColors } from './StaticDarkColors';

it.each([
  [Colors.content.primary, 'rgba(25, 31, 28, 1)'],
  [Colors.special.bg.disabled, 'rgba(0, 45, 30, 0.07)'],
  [Colors.static.content.primaryLight, 'rgba(236, 238, 237, 1)'],
  [Colors.neutral700, '#747682'],
  [Colors.transparent, 'transparent'],
  [StaticDarkColors.content.primary, 'rgba(236, 238, 237, 1)'],
  [StaticDarkColors.special.bg.disabled, 'rgba(244, 246, 233, 0.08)'],
  [StaticDarkColors.special.scrim, Colors.special.scrim],
])('takes a colour from its own scheme: %s', (color, expected) => {
  // Compares the exact text, so even a different spacing inside `rgba(...)` fails.
  expect(color).toBe(expected);
});

// Counts top-level names only: a whole group such as `content` counts as one.
it('holds every named colour and text style', () => {
  expect(Object.keys(Colors)).toHaveLength(69);
  expect(Object.keys(FontTypes)).toHaveLength(46);
});
