import type { PropsWithChildren } from 'react';
import { type Role, type StyleProp, View, type ViewStyle } from 'react-native';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { FontScalingView } from '@/uikit/FontScalingView/FontScalingView';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Colors } from '@/uikit/tokens/Colors';
import type { FontTypeName } from '@/uikit/tokens/FontTypes';

/** Other props are passed to the pressable area, and override its own. */
export interface BinarySwitchProps extends BinarySwitchCondition, Omit<TouchableProps, 'children' | 'style'> {
  /** Called with the other value. The control shows `value` until the caller changes it. */
  onValueChange?(value: boolean): void;
  style?: StyleProp<ViewStyle>;
}

export type BinarySwitchState = 'checkedEnabled' | 'checkedDisabled' | 'uncheckedEnabled' | 'uncheckedDisabled';

interface BinarySwitchCondition {
  value?: boolean;
  disabled?: boolean;
}

/** The key for the style tables of controls with two values. */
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

/** The pressable area of a control with two values. The value is held by the caller. */
export function BinarySwitchArea({ value = false, disabled = false, onValueChange, ...props }: BinarySwitchAreaProps) {
  const { reach, onPress = () => onValueChange?.(!value), ...touchableProps } = props;
  return (
    <touchables.withoutFeedback
      aria-checked={value}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={getHitSlop(reach)}
      onPress={onPress}
      // Presses with wet fingers often last long.
      onLongPress={onPress}
      {...touchableProps}
    />
  );
}

export interface LineSizedSwitchProps extends BinarySwitchProps {
  /** The text style of the label beside the control; null without a label. */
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
