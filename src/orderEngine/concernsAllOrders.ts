import { AuthTokenExpiredError, HttpErrorUtils, HttpStatusError, isPlatformError } from '@/api/http/errors';

/** "Too many requests" and "Service unavailable", from a gateway. */
const BUSY_STATUSES = [429, 503];

/** The platform is busy, or the session has expired: no single order is the cause, and more requests would do harm. */
export const concernsAllOrders = (error: unknown) =>
  isPlatformError(error, 'TOO_MANY_REQUESTS') ||
  isPlatformError(error, 'NOT_AUTHORIZED') ||
  HttpErrorUtils.isInstanceOf<Error>(error, AuthTokenExpiredError) ||
  (HttpErrorUtils.isInstanceOf<HttpStatusError>(error, HttpStatusError) &&
    BUSY_STATUSES.includes(error.response.status));
