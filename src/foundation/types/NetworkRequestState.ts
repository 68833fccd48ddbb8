/** The state of a request, as slices store it. */
export const NetworkRequestState = {
  unset: 'unset',
  waiting: 'waiting',
  success: 'success',
  failure: 'failure',
} as const;
export type NetworkRequestState = keyof typeof NetworkRequestState;
