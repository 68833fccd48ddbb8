import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import { getClosestNumberInArray } from './getClosestNumberInArray';
import { isNotNil, isNotNull } from './guards';
import * as maps from './maps';

describe('maps', () => {
  it('lists number keys as numbers, ascending', () => {
    const map = { 12: 'b', 7: 'a' };
    expect(maps.getNumberMapKeys(map)).toEqual([7, 12]);
    expect(maps.getNumberMapEntries(map)).toEqual([
      [7, 'a'],
      [12, 'b'],
    ]);
  });

  it('treats a missing map as empty', () => {
    expect([undefined, {}, { 1: null }].map(maps.isNumberMapEmpty)).toEqual([true, true, false]);
  });

  it('returns a copy without the keys, or the same map when there is nothing to remove', () => {
    const map = { a: null, b: 1, c: undefined };
    expect(maps.removeValueFromStringMap(map, 'a')).toEqual({ b: 1 });
    expect(map).toHaveProperty('a', null);
    expect(maps.removeValuesFromStringMap(map, ['x', 'c'])).toBe(map);
    expect(maps.removeValuesFromNumberMap({ 1: 'a', 2: 'b', 3: 'c' }, [3, 9, 1])).toEqual({ 2: 'b' });
  });
});

it.each([
  [750, 600],
  [751, 900],
  [5000, 1200],
])('the nearest cooking time to %i s is %i s', (target, expected) => {
  expect(getClosestNumberInArray([600, 900, 1200], target)).toBe(expected);
});

it.each([
  [89, 1],
  [90, 2],
  [150, 3],
  [-90, -1],
  [-91, -2],
])('%i s are %i min', (seconds, minutes) => expect(convertSecondsToMinutes(seconds)).toBe(minutes));

it('filters out null and undefined, or null alone', () => {
  const values = [0, '', null, undefined];
  expect(values.filter(isNotNil)).toEqual([0, '']);
  expect(values.filter(isNotNull)).toEqual([0, '', undefined]);
});
