/** Says that the platform's problem is over. */
export const IncidentRecoveryModal = () => null;
