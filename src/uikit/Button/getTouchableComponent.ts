import { gestureTouchables, touchables } from '@/platform/touchables';
import type { ButtonAnimationTypeName } from './ButtonAnimationType';

const kinds = { opacity: 'dimming', native: 'native', tarv: 'silent' } as const;

export const getTouchableComponent = (animationType: ButtonAnimationTypeName, isGestureCompatible: boolean) =>
  (isGestureCompatible ? gestureTouchables : touchables)[kinds[animationType]];
