/** Shows what the platform has to say to the restaurant. */
export const ProviderMessagesModal = () => null;
