import { secretValues } from './maskText';

/** Anything shorter stands in half of all texts, and is no secret worth the name. */
const SHORTEST = 4;
const MOST_VALUES = 20;

/**
 * Gives the value back, and has it masked in every log from now on, whatever it is called there. For secrets that no name
 * tells: a code that travels as a bare text, an id that serves as a password. Only the latest are remembered.
 */
export const hideValue = (value: string) => {
  if (value.length < SHORTEST) return value;
  secretValues.delete(value);
  secretValues.add(value);
  const [oldest = ''] = secretValues;
  if (secretValues.size > MOST_VALUES) secretValues.delete(oldest);
  return value;
};
