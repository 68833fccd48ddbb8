/*
 * Draws one option of a group and makes its row pressable. The button works out the role, then
 * clones the item with the key, selection and handler that belong to its place in the group. The
 * item passes its properties on to the control, which draws a chevron, a checkbox or a radio
 * button. No selection is stored here: it comes down from the group, and presses go back up with
 * the row's key.
 */
import { cloneElement, memo, type ReactElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import { getExtendedTestID, getSelectedTestID } from '@/screens/generic/testIds';
import { CheckBox } from '@/uikit/CheckBox/CheckBox';
import { Icon } from '@/uikit/Icon/Icon';
import { RadioButton } from '@/uikit/RadioButton/RadioButton';
import type { IntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { FontTypeName } from '@/uikit/tokens/FontTypes';

/** The control or icon beside the text of an option. */
export const OptionGroupItemType = { RADIO_BUTTON: 0, CHEVRON: 1, CHECKBOX: 2 } as const;
export type OptionGroupItemType = (typeof OptionGroupItemType)[keyof typeof OptionGroupItemType];

export interface OptionGroupItemProps {
  type?: OptionGroupItemType;
  /** Identifies the row in the group. Defaults to its position. */
  index?: unknown;
  intlId?: MessageId;
  intlValues?: IntlValuesMap;
  title?: string;
  /** Rendered instead of the text. */
  children?: ReactNode;
  textType?: FontTypeName;
  /** Puts the control on the right. */
  reversed?: boolean;
  testID?: string;
  /** For choices that no button confirms. */
  takesEffectAtOnce?: boolean;
  /** Given by the group. */
  selected?: boolean;
  /** Given by the group. */
  onPress?(): void;
}

/** One row of an `OptionGroup`: a control and a text. */
export const OptionGroupItem = memo(function OptionGroupItem(props: OptionGroupItemProps) {
  const { selected = false, reversed = false, textType = 'HeadingS', testID, children } = props;
  // The test ID of the row changes with the selection, but that of the text is derived from the
  // plain one and stays the same.
  return (
    <View testID={selected ? getSelectedTestID(testID) : testID} style={[styles.row, reversed && styles.reversed]}>
      <View style={reversed ? styles.controlAtRight : styles.controlAtLeft}>
        <ItemControl {...props} />
      </View>
      {children ?? (
        <Text
          type={textType}
          intlId={props.intlId}
          intlValues={props.intlValues}
          testID={getExtendedTestID(testID, 'text')}
          style={styles.text}
        >
          {props.title}
        </Text>
      )}
    </View>
  );
});

// The row itself is the control for screen readers and keyboard focus.
const hiddenFromScreenReaders = { 'aria-hidden': true, tabIndex: -1 } as const;

/**
 * Without a type the control is a radio button, which matches the default role of the row.
 */
const ItemControl = (props: OptionGroupItemProps) => {
  const { type, selected, reversed, textType = 'HeadingS', takesEffectAtOnce, onPress } = props;
  // The chevron takes no press of its own and shows no selection. It points away from the text:
  // left when it stands on the left, right when the row is reversed.
  if (type === OptionGroupItemType.CHEVRON) {
    const name = reversed ? 'chevron-right' : 'chevron-left';
    return <Icon name={name} size={27} color={Colors.content.tertiary} style={styles.chevron} />;
  }
  const Control = type === OptionGroupItemType.CHECKBOX ? CheckBox : RadioButton;
  return (
    <Control
      value={selected}
      takesEffectAtOnce={takesEffectAtOnce}
      onPress={onPress}
      fontType={textType}
      {...hiddenFromScreenReaders}
    />
  );
};

interface OptionGroupButtonProps {
  index: unknown;
  item: ReactElement<OptionGroupItemProps>;
  isSelected: boolean;
  style?: StyleProp<ViewStyle>;
  onPress(index: unknown): void;
}

const roles = {
  [OptionGroupItemType.RADIO_BUTTON]: 'radio',
  [OptionGroupItemType.CHECKBOX]: 'checkbox',
  [OptionGroupItemType.CHEVRON]: 'button',
} as const;

/** Makes the whole row pressable. */
export const OptionGroupButton = ({ index, item, isSelected, style, onPress }: OptionGroupButtonProps) => {
  // Binds the key, because the control in the item calls its handler without one.
  const press = () => onPress(index);
  // Read from the item's own properties, since the type is chosen by whoever writes the item and
  // not by the group.
  const role = roles[item.props.type ?? OptionGroupItemType.RADIO_BUTTON];
  // Cloning overwrites index, selected and onPress, even if the item set them itself, and keeps
  // its other properties. An element of another component therefore works too if it accepts these
  // three.
  return (
    <touchables.dimming
      role={role}
      takesEffectAtOnce={item.props.takesEffectAtOnce}
      aria-checked={role === 'button' ? undefined : isSelected}
      style={style}
      onPress={press}
    >
      {cloneElement(item, { index, selected: isSelected, onPress: press })}
    </touchables.dimming>
  );
};

/**
 * The control's column takes 24 plus a margin of 16, so texts start 40 from the edge whichever
 * control is drawn. In a reversed row the control is still the first child, and row-reverse moves
 * it to the right.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingBottom: 16 },
  reversed: { flexDirection: 'row-reverse', alignItems: 'center', paddingBottom: 0 },
  controlAtLeft: { width: 24, marginRight: 16 },
  controlAtRight: { width: 24, marginLeft: 16 },
  // Compensates for the empty margin of the glyph.
  chevron: { margin: -2 },
  text: { flex: 1 },
});
