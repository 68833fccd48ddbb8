import type { CookingTimeFeedback } from '@/api/contract/records/order';
import { isHttpClientResponseError } from '@/api/http/errors';

/** Returns a copy with only the values that JSON can represent, or null if there is none. */
export const cleanObject = (value: unknown) => {
  try {
    return JSON.parse(JSON.stringify(value));
  } catch {
    return null;
  }
};

/** Describes an error for the platform's developers. */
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

const NONE = 'n/a';

export const getOrderCookingTimeOverlayLogData = (data?: CookingTimeFeedback | null) => ({
  cookingTimeFeedbackType: data ? (data.order_preparation_discrepancy_seconds < 0 ? 'early' : 'late') : NONE,
  orderPreparationDiscrepancySeconds: data ? String(data.order_preparation_discrepancy_seconds) : NONE,
  doShowEarlyCookingTimeFeedbackOverlay: data ? String(data.do_show_early_cooking_time_feedback_overlay) : NONE,
  doShowLateCookingTimeFeedbackOverlay: data ? String(data.do_show_late_cooking_time_feedback_overlay) : NONE,
});
