import { getHitSlop } from '@/uikit/getHitSlop';

/** How big touch targets are. */
export const Layout = {
  touchableIconHitSlop: getHitSlop(16),
  touchableIconSize: 32,
} as const;
