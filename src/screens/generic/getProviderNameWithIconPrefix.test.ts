/*
 * Checks, case by case, how an icon and a name are joined: either name field works, and a blank
 * name, a null or unknown icon or a missing provider leaves no stray space.
 */
import { getProviderNameWithIconPrefix } from './getProviderNameWithIconPrefix';

const text = (value: string) => ({ value, locale: 'en-US' });

test.each([
  [{ provider_name: text('Corner Oven'), icon: 'Pizza' }, '🍕 Corner Oven'],
  [{ name: text('Corner Oven'), icon: 'Hot Dog' }, '🌭 Corner Oven'],
  [{ name: text('Corner Oven'), icon: null }, 'Corner Oven'],
  [{ name: text(' '), icon: 'Pizza' }, '🍕'],
  // An icon that this version of the app doesn't know.
  [{ name: text('Corner Oven'), icon: 'Bagel' as 'Taco' }, 'Corner Oven'],
  [undefined, ''],
] as const)('%j: %s', (provider, expected) => {
  expect(getProviderNameWithIconPrefix(provider)).toBe(expected);
});
