import { getMapLink } from './getMapLink';

const point = { lat: 59.43, lng: 24.75 };

test.each([
  ['at its coordinates', 'Main 1', false, 'geo:59.43,24.75?q=59.43,24.75(Main 1)'],
  ['by its address', 'Main 1', true, 'geo:59.43,24.75?q=Main 1'],
  [
    'with characters that would cut the address short',
    'A&B 5#12, 100%+',
    true,
    'geo:59.43,24.75?q=A%26B 5%2312, 100%25%2B',
  ],
  ['with characters that need no encoding', 'Õie 3/4 (õu)', false, 'geo:59.43,24.75?q=59.43,24.75(Õie 3/4 (õu))'],
  ['without an address', undefined, false, 'geo:59.43,24.75?q=59.43,24.75()'],
])('a map shows the client %s', (_case, address, isSearchedByAddress, link) => {
  expect(getMapLink({ ...point, address }, isSearchedByAddress)).toBe(link);
});
