/** Reminds staff that they take no orders. */
export const ProviderInactiveModalApp = () => null;
