/**
 * Restaurants work by touch, and in a browser a mouse has to see a press as fast as a finger does: a hovered button
 * would already wear its pressed colours. So no button reacts to hovering.
 */
export const useIsHoverEnabled = (): boolean => false;
