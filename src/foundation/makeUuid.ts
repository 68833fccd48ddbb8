import { randomness } from '@/platform/randomness';

/** A random identifier of version 4, such as "3b241101-e2bb-4255-8caf-4136c566a962". */
export const makeUuid = () => {
  const hex = [...randomness.getRandomBytes(16)].map((byte, index) => {
    if (index === 6) return ((byte & 0x0f) | 0x40).toString(16);
    if (index === 8) return ((byte & 0x3f) | 0x80).toString(16);
    return byte.toString(16).padStart(2, '0');
  });
  return [hex.slice(0, 4), hex.slice(4, 6), hex.slice(6, 8), hex.slice(8, 10), hex.slice(10)]
    .map((group) => group.join(''))
    .join('-');
};
