import { createAction } from '@reduxjs/toolkit';

export const SupportActionTypes = {
  MAYBE_START_POLLING_SUPPORT_CONVERSATIONS: '@support/MAYBE_START_POLLING_SUPPORT_CONVERSATIONS',
  SET_SUPPORT_CONVERSATION_POLLING_INTERVAL: '@support/SET_SUPPORT_CONVERSATION_POLLING_INTERVAL',
  START_POLLING_SUPPORT_CONVERSATIONS_ACTION: '@support/START_POLLING_SUPPORT_CONVERSATIONS_ACTION',
  POLL_SUPPORT_CONVERSATIONS_RESULT: '@support/POLL_SUPPORT_CONVERSATIONS_RESULT',
  STOP_POLLING_SUPPORT_CONVERSATIONS: '@support/STOP_POLLING_SUPPORT_CONVERSATIONS',
} as const;

interface PollingWish {
  isShortPolling?: boolean;
  shouldNotChangePollingInterval?: boolean;
  shouldForceRefresh?: boolean;
}

export const maybeStartPollingSupportConversationsAction = createAction<PollingWish>(
  SupportActionTypes.MAYBE_START_POLLING_SUPPORT_CONVERSATIONS,
);
export const setSupportConversationPollingIntervalAction = createAction<{ pollingIntervalMillis: number }>(
  SupportActionTypes.SET_SUPPORT_CONVERSATION_POLLING_INTERVAL,
);
export const startPollingSupportConversationsAction = createAction<{ intervalMillis: number }>(
  SupportActionTypes.START_POLLING_SUPPORT_CONVERSATIONS_ACTION,
);
export const pollSupportConversationsResultAction = createAction<{
  unreadConversationCountTotal: number;
  unreadConversationCountsPerProvider: Record<number, number>;
}>(SupportActionTypes.POLL_SUPPORT_CONVERSATIONS_RESULT);
export const stopPollingSupportConversationsAction = createAction(
  SupportActionTypes.STOP_POLLING_SUPPORT_CONVERSATIONS,
);
