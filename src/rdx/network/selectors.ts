import type { RootState } from '@/rdx/allReducers';

export const selectIsInternetConnected = ({ network }: RootState) => network.isConnected;

export const selectInternetLostTimestamp = ({ network }: RootState) => network.internetLostTimestamp;
