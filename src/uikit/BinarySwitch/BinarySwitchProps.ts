import type { StyleProp, ViewStyle } from 'react-native';
import type { TouchableProps } from '@/platform/touchables/contract';
import type { BinarySwitchCondition } from './BinarySwitchState';

/** Properties not named here go to the pressable area and win over its own. */
export interface BinarySwitchProps extends BinarySwitchCondition, Omit<TouchableProps, 'children' | 'style'> {
  /** Asks the caller for the other value. The control goes on showing `value` until the caller changes it. */
  onValueChange?(value: boolean): void;
  style?: StyleProp<ViewStyle>;
}
