// Creates faulty responses from a valid one. Each has one faulty member.

type FaultyVariant = [description: string, value: unknown];

const LONG_TEXT = 'x'.repeat(30_000);

const getSubstitutes = (member: unknown): FaultyVariant[] => [
  ['missing', undefined],
  ['null', null],
  ['of another type', typeof member === 'string' ? 7 : 'x'],
  ['too long', typeof member === 'number' ? 2 ** 52 : LONG_TEXT],
];

const isContainer = (value: unknown): value is object => typeof value === 'object' && value !== null;

/**
 * Returns a copy of the value for each possible fault of each member, at any depth. Of a list, only the first entry is
 * changed.
 */
export const createFaultyVariants = (value: unknown): FaultyVariant[] => {
  if (!isContainer(value)) return [];
  const put = (name: string, member: unknown) =>
    Array.isArray(value)
      ? value.map((entry, index) => (String(index) === name ? member : entry))
      : { ...value, [name]: member };
  const members = Object.entries(value).slice(0, Array.isArray(value) ? 1 : undefined);
  return members.flatMap(([name, member]) => [
    ...getSubstitutes(member).map(([fault, substitute]): FaultyVariant => [`${name} ${fault}`, put(name, substitute)]),
    ...createFaultyVariants(member).map(([fault, variant]): FaultyVariant => [`${name}.${fault}`, put(name, variant)]),
  ]);
};
