/**
 * What a JSON Web Token says, without a test of its signature; null when it cannot be read. Letters outside ASCII come
 * out as their bytes, which does not matter for times and ids.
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
