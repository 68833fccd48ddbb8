import { createAction } from '@reduxjs/toolkit';
import type { Connectivity } from '@/platform/network/contract';

export const internetStateChangedAction = createAction<Connectivity>('@network/INTERNET_STATE_CHANGED');

/** The payload is the time spent offline, in seconds. */
export const internetRestored = createAction<number>('@network/INTERNET_RESTORED');
