import { createReducer } from '@reduxjs/toolkit';
import {
  pollSupportConversationsResultAction,
  setSupportConversationPollingIntervalAction,
  startPollingSupportConversationsAction,
  stopPollingSupportConversationsAction,
} from './actions';
import type { SupportSliceState } from './types';

const initialState: SupportSliceState = {
  isPolling: false,
  unreadConversationCountTotal: 0,
  unreadConversationCountsPerProvider: {},
  pollingIntervalMillis: 600_000,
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
    }),
);
