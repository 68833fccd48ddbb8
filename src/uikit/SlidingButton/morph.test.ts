/*
 * Checks the morph path at both ends, halfway through the first stage, and at 0.5, which still
 * belongs to that stage.
 */
import { interpolateSvgMorphPath, morphSets } from './morph';

it.each([
  [0, 'M13 5L20 12L13 19M20 12L4 12'],
  [0.25, 'M13 5L20 12L13 19M20 12L12 12'],
  [0.5, 'M13 5L20 12L13 19M20 12L20 12'],
  [1, 'M19.5 6.5L9.5 17.5L4.5 12.5M9.5 17.5L9.5 17.5'],
])('at progress %d from the arrow to the check mark, the path is %s', (progress, path) => {
  expect(interpolateSvgMorphPath(morphSets.food, progress)).toBe(path);
});
