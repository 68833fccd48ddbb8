import type { PropsWithChildren } from 'react';
import { type Role, type StyleProp, View, type ViewStyle } from 'react-native';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { FontScalingView } from '@/uikit/FontScalingView/FontScalingView';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Colors } from '@/uikit/tokens/Colors';
import type { FontTypeName } from '@/uikit/tokens/FontTypes';

/** Properties not named here go to the pressable area and win over its own. */
export interface BinarySwitchProps extends BinarySwitchCondition, Omit<TouchableProps, 'children' | 'style'> {
  /** Asks the caller for the other value. The control goes on showing `value` until the caller changes it. */
  onValueChange?(value: boolean): void;
  style?: StyleProp<ViewStyle>;
}

export type BinarySwitchState = 'checkedEnabled' | 'checkedDisabled' | 'uncheckedEnabled' | 'uncheckedDisabled';

interface BinarySwitchCondition {
  value?: boolean;
  disabled?: boolean;
}

/** What a control with two values looks like: its style tables are keyed by this. */
export const getBinarySwitchState = ({ value, disabled }: BinarySwitchCondition): BinarySwitchState =>
  `${value ? 'checked' : 'unchecked'}${disabled ? 'Disabled' : 'Enabled'}`;

const { bg, border, special } = Colors;
const disabled = { borderColor: special.nulled, backgroundColor: special.bg.disabled };

/** Border and fill that the check box and the radio button share. */
export const frameStyles = {
  checkedEnabled: { borderColor: bg.actionPrimary, backgroundColor: bg.actionPrimary },
  checkedDisabled: disabled,
  uncheckedEnabled: { borderColor: border.neutralPrimary, backgroundColor: special.nulled },
  uncheckedDisabled: disabled,
} satisfies Record<BinarySwitchState, object>;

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

export interface LineSizedSwitchProps extends BinarySwitchProps {
  /** The text style of the label that the control stands beside; null for none. */
  fontType?: FontTypeName | null;
  maxFontSizeMultiplier?: number;
}

/** A small control, centred on the first line of the label beside it. */
export function LineSizedSwitch(props: PropsWithChildren<LineSizedSwitchProps> & { role: Role }) {
  const { fontType, maxFontSizeMultiplier, style, ...areaProps } = props;
  const area = <BinarySwitchArea reach={12} {...areaProps} />;
  return (
    <View style={style}>
      {fontType === null ? (
        area
      ) : (
        <FontScalingView fontType={fontType} maxFontSizeMultiplier={maxFontSizeMultiplier}>
          {area}
        </FontScalingView>
      )}
    </View>
  );
}
