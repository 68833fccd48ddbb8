import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import { touchables } from '@/platform/touchables';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { roundButton } from './roundButton';

interface CookingTimeButtonProps {
  /** The label: whole minutes. */
  amount: string;
  selected: boolean;
  handlePress(): void;
  buttonStyleOverrides?: Pick<ViewStyle, 'backgroundColor' | 'marginRight' | 'marginBottom'>;
}

/** One cooking time to choose. */
const CookingTimeButton = (props: CookingTimeButtonProps) => {
  const { amount, selected, handlePress, buttonStyleOverrides } = props;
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

interface Props {
  /** Seconds. */
  durations: readonly number[];
  chosen?: number;
  onChoose(duration: number): void;
  /** Look and gaps of the buttons, where they differ. */
  button?: { backgroundColor?: ViewStyle['backgroundColor']; marginRight: number; marginBottom: number };
  /** Follows the last time. */
  children?: ReactNode;
  testID: string;
}

/** Cooking times in minutes, four to a row. The last gap of a row reaches beyond the parent, which leaves it no room. */
export const CookingTimeGrid = ({ durations, chosen, onChoose, button, children, testID }: Props) => (
  <View
    role="radiogroup"
    style={[styles.grid, { width: 4 * (roundButton.width + (button ?? roundButton).marginRight) }]}
    testID={testID}
  >
    {durations.map((duration) => (
      <CookingTimeButton
        key={duration}
        amount={String(convertSecondsToMinutes(duration))}
        selected={duration === chosen}
        handlePress={() => onChoose(duration)}
        buttonStyleOverrides={button}
      />
    ))}
    {children}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  button: { backgroundColor: Colors.static.content.keyLight },
  selected: { backgroundColor: Colors.bg.actionPrimary },
  label: { textAlign: 'center', lineHeight: 56, color: Colors.static.content.keyDark },
  selectedLabel: { color: Colors.static.content.keyLight },
});
