import type { Action, Dispatch } from '@reduxjs/toolkit';
import type { AnalyticsService } from '@/analytics/AnalyticsService';
import type { RootState } from '@/rdx/allReducers';

/** One run of the app, from its start to its end, as those around the tablet know it. */
export interface App {
  getState(): RootState;
  dispatch: Dispatch;
  /** What the screens tell of the touches on them. */
  events: AnalyticsService['events'];
  /** That of its texts, as a tag such as "en-US". */
  getLanguage(): string;
  /** The ring for new orders can be heard. */
  isRinging(): boolean;
  /** The app asked the tablet to start it anew. */
  wantsRestart(): boolean;
  setOnline(isOnline: boolean): void;
  /** Otherwise another app hides it. Screens come with the first time. */
  setInFront(isInFront: boolean): void;
  /** How many of the app's parts listen to the tablet. */
  countListeners(): number;
}

/** What the world wants to be told while the app runs. */
export interface AppWatcher {
  /** Every action, after the store has taken it. */
  onAction(action: Action): void;
}
