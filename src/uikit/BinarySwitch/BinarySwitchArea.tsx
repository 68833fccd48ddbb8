import type { PropsWithChildren } from 'react';
import type { Role } from 'react-native';
import { touchables } from '@/platform/touchables';
import { getHitSlop } from '../getHitSlop';
import type { BinarySwitchProps } from './BinarySwitchProps';

interface BinarySwitchAreaProps extends PropsWithChildren<Omit<BinarySwitchProps, 'style'>> {
  role: Role;
  /** How far around the control a touch still counts. */
  reach: number;
}

/** The pressable area of a control with two values. It keeps none itself: a press asks for the other one. */
export function BinarySwitchArea({ value = false, disabled = false, onValueChange, ...props }: BinarySwitchAreaProps) {
  const { reach, onPress = () => onValueChange?.(!value), ...touchableProps } = props;
  return (
    <touchables.silent
      aria-checked={value}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={getHitSlop(reach)}
      onPress={onPress}
      // A wet finger stays down for long.
      onLongPress={onPress}
      {...touchableProps}
    />
  );
}
