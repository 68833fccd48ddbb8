/** Members whose values are masked in every log, report and snapshot, also when their names are in camel case. */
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

/** Compares whole names, because an order's `notification_pin` isn't secret. A flag's name can have a prefix with a dot. */
export const isSecretName = (name: string) => normalisedNames.has(normalise(name));
