import { decodeJwtPayload } from '@/foundation/jwt/decodeJwtPayload';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { HttpRequestAbortError } from './errors/transportErrors';

// Longer than the token request itself may take, so that its own error comes first.
const LONGEST_WAIT = 35_000;

/** By the platform's clock: a device whose own clock is wrong would fetch a token for every request. */
const willAccessTokenExpireSoon = ({ exp }: Record<string, unknown>, seconds: number) =>
  typeof exp === 'number' && exp * 1000 - TarvAdjustedDate.now() < seconds * 1000;

export const endsWithin = (accessToken: string, seconds: number) =>
  willAccessTokenExpireSoon(decodeJwtPayload(accessToken) ?? {}, seconds);

/** Whoever asks while a renewal is under way shares it; that is the business of the one who renews. */
export const waitForNewAccessToken = (updateAuthToken: () => Promise<string>) =>
  withTimeLimit(updateAuthToken(), LONGEST_WAIT, () => new HttpRequestAbortError('No new access token came in time'));
