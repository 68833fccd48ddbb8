/*
 * Carries single touches and detected bursts into the store, with times in milliseconds.
 */
import { createAction } from '@reduxjs/toolkit';
import type { TouchSpamEvent } from './types';

export const notifyTouchStartAction = createAction<{ timestampMillis: number }>('@tracing/NOTIFY_TOUCH_START');
export const notifyTouchSpamAction = createAction<TouchSpamEvent>('@tracing/NOTIFY_TOUCH_SPAM');
