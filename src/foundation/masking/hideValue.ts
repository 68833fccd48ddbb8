import { secretValues } from './maskText';

/** Shorter values occur in many ordinary texts, which would be masked too. */
const MIN_LENGTH = 4;
const MAX_VALUES = 20;

/**
 * Masks the value in every log from now on, and returns it. For secrets that can't be recognised by their name: a code
 * that is sent as plain text, or an id that serves as a password. Only the latest values are kept.
 */
export const hideValue = (value: string) => {
  if (value.length < MIN_LENGTH) return value;
  secretValues.delete(value);
  secretValues.add(value);
  const [oldest = ''] = secretValues;
  if (secretValues.size > MAX_VALUES) secretValues.delete(oldest);
  return value;
};
