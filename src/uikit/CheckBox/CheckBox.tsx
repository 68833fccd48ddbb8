import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Path, Rect, Svg } from '@/platform/drawing';
import {
  type BinarySwitchState,
  frameStyles,
  getBinarySwitchState,
  LineSizedSwitch,
  type LineSizedSwitchProps,
} from '@/uikit/BinarySwitch/BinarySwitch';
import { Colors } from '@/uikit/tokens/Colors';

interface MarkProps {
  color?: string;
}

const CHECK =
  'M12.932.519a1 1 0 0 1 .05 1.413l-7 7.5a1 1 0 0 1-1.463 0l-3.5-3.75a1 1 0 1 1 1.462-1.364L5.25 7.284 11.519.568a1 1 0 0 1 1.413-.05Z';

const CheckMarkIcon = ({ color = Colors.static.content.keyLight }: MarkProps) => (
  <Svg width={14} height={10}>
    <Path d={CHECK} fill={color} fillRule="evenodd" clipRule="evenodd" />
  </Svg>
);

const IndeterminateMarkIcon = ({ color = Colors.static.content.keyLight }: MarkProps) => (
  <Svg width={12} height={2} viewBox="0 0 12 2">
    <Rect width={12} height={2} rx={1} fill={color} />
  </Svg>
);

export interface CheckBoxProps extends LineSizedSwitchProps {
  /** Shows a dash instead of the check mark while the value is true. */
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
