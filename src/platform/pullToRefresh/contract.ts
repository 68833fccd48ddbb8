import type { ComponentType } from 'react';

export interface PullToRefreshProps {
  /** Shows the spinner. */
  refreshing: boolean;
  /** While false, pulling has no effect. */
  enabled?: boolean;
  onRefresh(): void;
}

/** Refreshes a scrolling list that is pulled down at its top. Pass it to the list as `refreshControl`. */
export type PullToRefresh = ComponentType<PullToRefreshProps>;
