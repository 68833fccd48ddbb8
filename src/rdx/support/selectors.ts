import type { RootState } from '@/rdx/allReducers';

export const selectUnreadSupportConversationCountTotal = ({ support }: RootState) =>
  support.unreadConversationCountTotal;

export const selectUnreadSupportConversationCountDict = ({ support }: RootState) =>
  support.unreadConversationCountsPerProvider;

export const selectIsPollingUnreadSupportConversationCounts = ({ support }: RootState) => support.isPolling;

export const selectUnreadSupportConversationCountPollingIntervalMillis = ({ support }: RootState) =>
  support.pollingIntervalMillis;
