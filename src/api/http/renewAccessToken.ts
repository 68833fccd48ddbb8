import { decodeJwtPayload } from '@/foundation/jwt/decodeJwtPayload';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { HttpRequestAbortError } from './errors/transportErrors';

// Longer than the token request itself may take, so that its own error comes first.
const RENEWAL_TIMEOUT_MS = 35_000;

/** Uses corrected time. With a wrong device clock, a new token would be fetched for every request. */
const willAccessTokenExpireSoon = ({ exp }: Record<string, unknown>, seconds: number) =>
  typeof exp === 'number' && exp * 1000 - TarvAdjustedDate.now() < seconds * 1000;

export const endsWithin = (accessToken: string, seconds: number) =>
  willAccessTokenExpireSoon(decodeJwtPayload(accessToken) ?? {}, seconds);

/** Doesn't combine parallel calls: `updateAuthToken` returns the same renewal to all of them. */
export const waitForNewAccessToken = (updateAuthToken: () => Promise<string>) =>
  withTimeLimit(
    updateAuthToken(),
    RENEWAL_TIMEOUT_MS,
    () => new HttpRequestAbortError('No new access token came in time'),
  );
