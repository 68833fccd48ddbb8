/** A copy as it would arrive at the platform; null for what has no such form. */
export const cleanObject = (value: unknown) => {
  try {
    return JSON.parse(JSON.stringify(value));
  } catch {
    return null;
  }
};
