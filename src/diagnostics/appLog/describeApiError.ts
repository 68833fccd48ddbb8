import { isHttpClientResponseError } from '@/api/http/errors';

/** An error as the platform's developers want to read it. */
export const describeApiError = (error: unknown, note = '', additionalData: object = {}) => {
  const isApiError = isHttpClientResponseError(error);
  const { message, stack } = error instanceof Error ? error : new Error(String(error));
  return {
    note,
    errorMessage: message,
    additionalData: JSON.stringify(additionalData),
    isApiError: String(isApiError),
    stack: stack ?? '',
    metadata: isApiError ? (JSON.stringify(error.response, null, 2) ?? '') : '',
    app_timestamp_ms: String(Date.now()),
    app_timestamp_ms_fixed: TarvAdjustedDate.isAdjusted() ? String(TarvAdjustedDate.now()) : null,
  };
};
