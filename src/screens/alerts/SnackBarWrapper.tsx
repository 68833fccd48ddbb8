/** Shows a message for a moment. */
export const SnackBarWrapper = () => null;
