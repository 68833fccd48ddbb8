import { Colors } from '@/uikit/tokens/Colors';

export const HEADER_HEIGHT_LANDSCAPE = 52;
export const HEADER_HEIGHT_PORTRAIT = 56;

/** In landscape the panel with the cooking times is beyond the right edge. The screen slides left by this width to show it. */
export const COOKING_TIME_PANEL_WIDTH = 360;

/** The pick-up time of a scheduled order that need not be prepared yet. */
export const SCHEDULED_ETA_COLOR = Colors.content.promoPrimary;

/**
 * The spring that moves panels in and out. On Android, buttons on a panel miss most taps until it has ended. That would take 1.2
 * seconds with the default thresholds, although the panel seems to stand still after 0.4.
 */
export const animationSettings = {
  friction: 10,
  restDisplacementThreshold: 2,
  restSpeedThreshold: 60,
  useNativeDriver: true,
} as const;
