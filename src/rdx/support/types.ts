/** From where support was opened. */
export const SupportEntryPointType = {
  General: 'General',
  ActiveOrder: 'ActiveOrder',
  PastOrder: 'PastOrder',
} as const;
export type SupportEntryPointType = keyof typeof SupportEntryPointType;

/** Support conversations with answers that staff have not read yet. */
export interface SupportSliceState {
  isPolling: boolean;
  unreadConversationCountTotal: number;
  unreadConversationCountsPerProvider: Record<number, number>;
  pollingIntervalMillis: number;
}

/** While the support screen is open. */
export const DEFAULT_SUPPORT_CONVERSATION_COUNT_SHORT_POLL_INTERVAL_SECONDS = 60;
export const DEFAULT_SUPPORT_CONVERSATION_COUNT_LONG_POLL_INTERVAL_SECONDS = 600;
