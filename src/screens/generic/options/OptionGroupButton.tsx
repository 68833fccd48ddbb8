/*
 * Wraps an option in a dimming touchable and clones the option to hand it its key, its selection
 * and the press handler. The touchable and the option share that handler, so both report the same
 * index.
 */
import { cloneElement, type ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { touchables } from '@/platform/touchables';
import { type OptionGroupItemProps, OptionGroupItemType } from './OptionGroupItem';

interface Props {
  index: unknown;
  item: ReactElement<OptionGroupItemProps>;
  isSelected: boolean;
  style?: StyleProp<ViewStyle>;
  onPress(index: unknown): void;
}

const Touchable = touchables.dimming;

const roles = {
  [OptionGroupItemType.RADIO_BUTTON]: 'radio',
  [OptionGroupItemType.CHECKBOX]: 'checkbox',
  [OptionGroupItemType.CHEVRON]: 'button',
} as const;

/** Makes a whole row the target of a finger. */
export const OptionGroupButton = ({ index, item, isSelected, style, onPress }: Props) => {
  const press = () => onPress(index);
  // An item without a type counts as a radio button.
  const role = roles[item.props.type ?? OptionGroupItemType.RADIO_BUTTON];
  // A plain button has no checked state, so the attribute is left out.
  return (
    <Touchable role={role} aria-checked={role === 'button' ? undefined : isSelected} style={style} onPress={press}>
      {cloneElement(item, { index, selected: isSelected, onPress: press })}
    </Touchable>
  );
};
