import type { Action, Dispatch } from '@reduxjs/toolkit';
import type { AnalyticsService } from '@/analytics/AnalyticsService';
import type { RootState } from '@/rdx/allReducers';

/** One run of the app, with all that the simulated staff and the checks need of it. */
export interface App {
  getState(): RootState;
  dispatch: Dispatch;
  /** Sends the analytics events that the screens would send. */
  events: AnalyticsService['events'];
  /** The language of the app's texts, such as "en-US". */
  getLanguage(): string;
  /** Whether the sound for new orders is playing. */
  isRinging(): boolean;
  /** Whether the app has requested a restart. */
  wantsRestart(): boolean;
  setOnline(isOnline: boolean): void;
  /** Moves the app to the foreground or the background. Its screens are mounted at its first time in the foreground. */
  setInFront(isInFront: boolean): void;
  /** Counts the listeners to the network state and to the actions, to find those that are never removed. */
  countListeners(): number;
}

export interface AppWatcher {
  /** Called for every action, after the reducers. */
  onAction(action: Action): void;
}
