/** What the platform says of a preparation that was much faster or slower than agreed. */
export interface CookingTimeOverlayData {
  order_preparation_discrepancy_seconds: number;
  do_show_late_cooking_time_feedback_overlay: boolean;
  do_show_early_cooking_time_feedback_overlay: boolean;
}

const NONE = 'n/a';

export const getOrderCookingTimeOverlayLogData = (data?: CookingTimeOverlayData | null) => ({
  cookingTimeFeedbackType: data ? (data.order_preparation_discrepancy_seconds < 0 ? 'early' : 'late') : NONE,
  orderPreparationDiscrepancySeconds: data ? String(data.order_preparation_discrepancy_seconds) : NONE,
  doShowEarlyCookingTimeFeedbackOverlay: data ? String(data.do_show_early_cooking_time_feedback_overlay) : NONE,
  doShowLateCookingTimeFeedbackOverlay: data ? String(data.do_show_late_cooking_time_feedback_overlay) : NONE,
});
