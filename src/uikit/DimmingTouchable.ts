import type { ComponentType } from 'react';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';

export interface DimmingTouchableProps extends TouchableProps {
  /** How much of the content is left while it is pressed. */
  activeOpacity?: number;
}

export const DimmingTouchable: ComponentType<DimmingTouchableProps> = touchables.dimming;
