import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { cleanupStoreAction } from '@/rdx/system/slice';

/** The place from which support was opened. */
export const SupportEntryPointType = {
  General: 'General',
  ActiveOrder: 'ActiveOrder',
  PastOrder: 'PastOrder',
} as const;
export type SupportEntryPointType = keyof typeof SupportEntryPointType;

/** The numbers of support conversations with unread messages. */
interface SupportSliceState {
  isPolling: boolean;
  unreadConversationCountTotal: number;
  unreadConversationCountsPerProvider: Record<number, number>;
  pollingIntervalMillis: number;
}

/** While the support screen is open. */
export const DEFAULT_SUPPORT_CONVERSATION_COUNT_SHORT_POLL_INTERVAL_SECONDS = 60;
export const DEFAULT_SUPPORT_CONVERSATION_COUNT_LONG_POLL_INTERVAL_SECONDS = 600;

export const SupportActionTypes = {
  MAYBE_START_POLLING_SUPPORT_CONVERSATIONS: '@support/MAYBE_START_POLLING_SUPPORT_CONVERSATIONS',
  SET_SUPPORT_CONVERSATION_POLLING_INTERVAL: '@support/SET_SUPPORT_CONVERSATION_POLLING_INTERVAL',
  START_POLLING_SUPPORT_CONVERSATIONS_ACTION: '@support/START_POLLING_SUPPORT_CONVERSATIONS_ACTION',
  POLL_SUPPORT_CONVERSATIONS_RESULT: '@support/POLL_SUPPORT_CONVERSATIONS_RESULT',
  STOP_POLLING_SUPPORT_CONVERSATIONS: '@support/STOP_POLLING_SUPPORT_CONVERSATIONS',
} as const;

interface PollingOptions {
  isShortPolling?: boolean;
  shouldNotChangePollingInterval?: boolean;
  shouldForceRefresh?: boolean;
}

export const maybeStartPollingSupportConversationsAction = createAction<PollingOptions>(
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

const initialState: SupportSliceState = {
  isPolling: false,
  unreadConversationCountTotal: 0,
  unreadConversationCountsPerProvider: {},
  pollingIntervalMillis: DEFAULT_SUPPORT_CONVERSATION_COUNT_LONG_POLL_INTERVAL_SECONDS * 1000,
};

export const supportReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setSupportConversationPollingIntervalAction, (state, { payload }) => {
      state.pollingIntervalMillis = payload.pollingIntervalMillis;
    })
    .addCase(startPollingSupportConversationsAction, (state) => {
      state.isPolling = true;
    })
    .addCase(pollSupportConversationsResultAction, (state, { payload }) => {
      state.unreadConversationCountTotal = payload.unreadConversationCountTotal;
      state.unreadConversationCountsPerProvider = payload.unreadConversationCountsPerProvider;
    })
    .addCase(stopPollingSupportConversationsAction, (state) => {
      state.isPolling = false;
    })
    .addCase(cleanupStoreAction, () => initialState),
);

export const selectUnreadSupportConversationCountTotal = ({ support }: RootState) =>
  support.unreadConversationCountTotal;

export const selectUnreadSupportConversationCountDict = ({ support }: RootState) =>
  support.unreadConversationCountsPerProvider;

export const selectIsPollingUnreadSupportConversationCounts = ({ support }: RootState) => support.isPolling;

export const selectUnreadSupportConversationCountPollingIntervalMillis = ({ support }: RootState) =>
  support.pollingIntervalMillis;
