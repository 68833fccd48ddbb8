/** The state of a request that a slice follows. */
export type NetworkRequestState = 'unset' | 'waiting' | 'success' | 'failure';
