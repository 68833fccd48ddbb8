/** Says that an air alert stops the orders. */
export const AirAlertModal = () => null;
