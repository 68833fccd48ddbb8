import { createReducer } from '@reduxjs/toolkit';
import { cleanupStoreAction } from '@/rdx/system/actions';
import {
  pollSupportConversationsResultAction,
  setSupportConversationPollingIntervalAction,
  startPollingSupportConversationsAction,
  stopPollingSupportConversationsAction,
} from './actions';
import { DEFAULT_SUPPORT_CONVERSATION_COUNT_LONG_POLL_INTERVAL_SECONDS, type SupportSliceState } from './types';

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
