/*
 * Draws one cooking time as a radio button with the minutes as its label. It does not keep the
 * selection: the caller passes it in and changes it when the button is pressed. The label also
 * ends the test id, so the amounts in one list should differ.
 */
import { StyleSheet, type ViewStyle } from 'react-native';
import { touchables } from '@/platform/touchables';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { roundButton } from './roundButton';

interface Props {
  /** The label: whole minutes. */
  amount: string;
  selected: boolean;
  handlePress(): void;
  buttonStyleOverrides?: Pick<ViewStyle, 'backgroundColor' | 'marginRight' | 'marginBottom'>;
}

/** One cooking time to choose. */
export const CookingTimeButton = (props: Props) => {
  const { amount, selected, handlePress, buttonStyleOverrides } = props;
  // Later styles win: the overrides replace the default colour and margins, and the selected
  // colour replaces both, so a choice stays visible whatever the caller overrides.
  return (
    <touchables.silent
      role="radio"
      aria-checked={selected}
      onPress={handlePress}
      style={[roundButton, styles.button, buttonStyleOverrides, selected && styles.selected]}
      testID={getExtendedTestID($tid.components.OrderCard.DelayDrawer.EtaList.etaBtn, amount)}
    >
      <Text type="HeadingXS" style={[styles.label, selected && styles.selectedLabel]}>
        {amount}
      </Text>
    </touchables.silent>
  );
};

const styles = StyleSheet.create({
  button: { backgroundColor: Colors.static.content.keyLight },
  selected: { backgroundColor: Colors.bg.actionPrimary },
  label: { textAlign: 'center', lineHeight: 56, color: Colors.static.content.keyDark },
  selectedLabel: { color: Colors.static.content.keyLight },
});
