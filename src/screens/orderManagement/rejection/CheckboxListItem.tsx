import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { touchables } from '@/platform/touchables';
import { getExtendedTestID, getIndexTestID } from '@/screens/generic/testIds';
import { CheckBox } from '@/uikit/CheckBox/CheckBox';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { FontTypeName } from '@/uikit/tokens/FontTypes';

export interface CheckboxListItemProps {
  id: number;
  value: boolean;
  label: string;
  onValueChange?(id: number, value: boolean): void;
  textType?: FontTypeName;
  disabled?: boolean;
  /** The box stands at the right. */
  reversed?: boolean;
  /** Given by the list. */
  style?: StyleProp<ViewStyle>;
}

/** One row of a `CheckboxList`, which answers a press anywhere on it. */
export const CheckboxListItem = (props: CheckboxListItemProps) => {
  const { id, value, label, onValueChange, textType = 'HeadingS', disabled = false, reversed = false, style } = props;
  const testID = getIndexTestID($tid.components.CheckboxList.item, id);
  const flip = () => onValueChange?.(id, !value);
  return (
    <touchables.silent
      role="checkbox"
      aria-checked={value}
      aria-label={label}
      disabled={disabled}
      onPress={flip}
      style={[styles.row, reversed && styles.reversed, style]}
      testID={testID}
    >
      <CheckBox
        value={value}
        disabled={disabled}
        onValueChange={flip}
        fontType={textType}
        style={!reversed && styles.boxAtLeft}
        // The row tells what it is and takes the focus; the box is for the eye and the finger.
        aria-hidden
        tabIndex={-1}
        testID={getExtendedTestID(testID, 'checkbox')}
      />
      <Text
        type={textType}
        color={disabled ? Colors.content.secondary : Colors.content.primary}
        style={styles.label}
        testID={getExtendedTestID(testID, 'text')}
      >
        {label}
      </Text>
    </touchables.silent>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  reversed: { flexDirection: 'row-reverse' },
  boxAtLeft: { marginRight: 16, marginTop: 4 },
  label: { flex: 1 },
});
