/** Says that the platform has a problem. */
export const IncidentOngoingModal = () => null;
