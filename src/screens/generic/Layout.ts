import { getHitSlop } from '@/uikit/getHitSlop';

/** How big touch targets are. */
export const Layout = {
  /** For devices that tell none. */
  defaultStatusBarHeight: 0,
  touchableIconHitSlop: getHitSlop(16),
  touchableIconSize: 32,
  touchableIconStyle: { paddingVertical: 0, paddingHorizontal: 0 },
} as const;
