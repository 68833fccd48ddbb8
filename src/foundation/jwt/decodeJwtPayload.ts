/**
 * Returns the payload of a JSON Web Token, or null when it can't be read. The signature isn't verified. Characters
 * outside ASCII aren't decoded, which doesn't matter for times and ids.
 */
export const decodeJwtPayload = (token: string): Record<string, unknown> | null => {
  const encoded = (token.split('.')[1] ?? '').replace(/-/g, '+').replace(/_/g, '/');
  try {
    const payload: unknown = JSON.parse(atob(encoded.padEnd(Math.ceil(encoded.length / 4) * 4, '=')));
    return typeof payload === 'object' ? (payload as Record<string, unknown> | null) : null;
  } catch {
    return null;
  }
};
