/** Asks for an update of the app. */
export const UpdateAppVersionModal = () => null;
