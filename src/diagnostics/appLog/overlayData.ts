import type { CookingTimeFeedback } from '@/api/contract/records/order';

const NONE = 'n/a';

export const getOrderCookingTimeOverlayLogData = (data?: CookingTimeFeedback | null) => ({
  cookingTimeFeedbackType: data ? (data.order_preparation_discrepancy_seconds < 0 ? 'early' : 'late') : NONE,
  orderPreparationDiscrepancySeconds: data ? String(data.order_preparation_discrepancy_seconds) : NONE,
  doShowEarlyCookingTimeFeedbackOverlay: data ? String(data.do_show_early_cooking_time_feedback_overlay) : NONE,
  doShowLateCookingTimeFeedbackOverlay: data ? String(data.do_show_late_cooking_time_feedback_overlay) : NONE,
});
