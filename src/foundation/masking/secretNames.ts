/** Members whose values never leave the app in a log, a report or a snapshot; their camel-case twins are meant too. */
export const SECRET_NAMES = [
  'password',
  'pin',
  'validated_pin',
  'current_pin',
  'token',
  'auth_token',
  'access_token',
  'refresh_token',
  'device_token',
  'verification_code_hash_token',
  'service_desk_token',
  'service_desk_auth_token',
  'authorization',
  'http_headers',
] as const;

const normalise = (name: string) =>
  name
    .slice(name.lastIndexOf('.') + 1)
    .replaceAll('_', '')
    .toLowerCase();

const normalisedNames = new Set(SECRET_NAMES.map(normalise));

/** Whole names only: an order's `notification_pin` is meant to be read. A flag's name may stand behind a group and a dot. */
export const isSecretName = (name: string) => normalisedNames.has(normalise(name));
