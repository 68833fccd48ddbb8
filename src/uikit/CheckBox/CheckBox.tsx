import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type BinarySwitchState, getBinarySwitchState } from '../BinarySwitch/BinarySwitchState';
import { frameStyles } from '../BinarySwitch/frameStyles';
import { LineSizedSwitch, type LineSizedSwitchProps } from '../BinarySwitch/LineSizedSwitch';
import { Colors } from '../tokens/Colors';
import { CheckMarkIcon, IndeterminateMarkIcon } from './marks';

export interface CheckBoxProps extends LineSizedSwitchProps {
  /** Shows a dash for the check mark while the value is true. */
  isIndeterminate?: boolean;
}

export const CheckBox = memo(function CheckBox({ isIndeterminate = false, ...switchProps }: CheckBoxProps) {
  const state = getBinarySwitchState(switchProps);
  const Mark = isIndeterminate ? IndeterminateMarkIcon : CheckMarkIcon;
  return (
    <LineSizedSwitch role="checkbox" {...switchProps}>
      <View style={[styles.box, frameStyles[state]]}>
        <View style={{ opacity: switchProps.value ? 1 : 0 }}>
          <Mark color={markColors[state]} />
        </View>
      </View>
    </LineSizedSwitch>
  );
});

const markColors: Record<BinarySwitchState, string> = {
  checkedEnabled: Colors.static.content.keyLight,
  checkedDisabled: Colors.content.tertiary,
  uncheckedEnabled: Colors.special.nulled,
  uncheckedDisabled: Colors.special.bg.disabled,
};

const styles = StyleSheet.create({
  box: { width: 20, height: 20, borderRadius: 4, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
});
