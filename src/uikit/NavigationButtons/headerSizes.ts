/** Height of a screen's header, without the status bar above it. */
export const STICKY_HEADER_HEIGHT = 56;
export const DEFAULT_ICON_SIZE = 24;
const FLOATING_ICON_SIZE = 20;

/** Distance from the edge of the screen to the content of its header. */
export const DEFAULT_NAVIGATION_HEADER_MARGIN_HORIZONTAL = 24;
export const NAVIGATION_HEADER_TEXT_MAX_WIDTH = 80;
/** Extends the touch area of a button on both sides of its content. */
export const TOUCHABLE_PADDING_HORIZONTAL = 10;
/** Aligns the icon, and not its touch area, with the header's margin. */
export const NAVIGATION_BUTTON_MARGIN_HORIZONTAL =
  DEFAULT_NAVIGATION_HEADER_MARGIN_HORIZONTAL - TOUCHABLE_PADDING_HORIZONTAL;
export const NAVIGATION_ICON_BUTTON_GAP_SIZE = 8;

export const getNavigationIconSize = (floating = false) => (floating ? FLOATING_ICON_SIZE : DEFAULT_ICON_SIZE);

export const getNavigationIconButtonSize = (floating = false) =>
  getNavigationIconSize(floating) + 2 * TOUCHABLE_PADDING_HORIZONTAL;

export const getNavigationIconButtonSizeWithMarginHorizontal = (floating = false) =>
  getNavigationIconButtonSize(floating) + 2 * NAVIGATION_BUTTON_MARGIN_HORIZONTAL;
