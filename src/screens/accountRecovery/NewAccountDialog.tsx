/** Shows the login of an account that was just recovered. */
export const NewAccountDialog = () => null;
