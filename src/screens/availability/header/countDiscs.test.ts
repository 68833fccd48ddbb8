import { countDiscs } from './countDiscs';

test.each([
  [200, 5, { shown: 5, hidden: 0 }],
  [199, 5, { shown: 3, hidden: 2 }],
  [45, 3, { shown: 0, hidden: 3 }],
  [39, 3, { shown: 0, hidden: 0 }],
])('width %s, %s providers', (width, providerCount, expected) => {
  expect(countDiscs(width, providerCount)).toEqual(expected);
});
