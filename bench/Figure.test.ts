import { type Figure, isMissed, toTable } from './Figure';

const figure: Figure = { name: 'start', unit: 'ms', app: 300, baseline: 100, baselineIs: 'an empty app' };

test.each<[string, Partial<Figure>, boolean]>([
  ['no aim', {}, false],
  ['the ratio just met', { aim: { of: 'ratio', most: 3 } }, false],
  ['the ratio missed', { aim: { of: 'ratio', most: 2.9 } }, true],
  ['the figure missed', { aim: { of: 'app', most: 299 } }, true],
  ['nothing measured', { app: Number.NaN, aim: { of: 'app', most: 1000 } }, true],
])('%s', (_, changes, missed) => {
  const changed = { ...figure, ...changes };
  expect(isMissed(changed)).toBe(missed);
  expect(toTable([changed]).includes('✖')).toBe(missed);
});
