import { saysPlatform } from '@/api/http/errors';

/** The platform refused the PIN itself; any other failure says nothing about it. */
export const guardIsInvalidPinServerResponseError = (error: unknown) =>
  saysPlatform(error, 'PROVIDER_APP_PIN_NOT_FOUND');
