import type { ComponentType } from 'react';

export interface PullToRefreshProps {
  /** Shows the turning ring. */
  refreshing: boolean;
  /** While it is false, a pull shows and does nothing. */
  enabled?: boolean;
  onRefresh(): void;
}

/** Lets a scrolling list be pulled down at its top. It is handed to the list as its `refreshControl`. */
export type PullToRefresh = ComponentType<PullToRefreshProps>;
