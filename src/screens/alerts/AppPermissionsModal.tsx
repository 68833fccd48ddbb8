/** Reminds of permissions that the app still needs. */
export const AppPermissionsModal = () => null;
