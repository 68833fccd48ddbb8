import { getHitSlop } from '@/uikit/getHitSlop';

/** Sizes of touch targets. */
export const Layout = {
  /** For devices that report no height. */
  defaultStatusBarHeight: 0,
  touchableIconHitSlop: getHitSlop(16),
  touchableIconSize: 32,
  touchableIconStyle: { paddingVertical: 0, paddingHorizontal: 0 },
} as const;
