/** How a request that the store follows is doing. */
export const NetworkRequestState = {
  unset: 'unset',
  waiting: 'waiting',
  success: 'success',
  failure: 'failure',
} as const;
export type NetworkRequestState = keyof typeof NetworkRequestState;
