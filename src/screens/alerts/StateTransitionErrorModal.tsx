/** Says that a command did not change its order. */
export const StateTransitionErrorModal = () => null;
