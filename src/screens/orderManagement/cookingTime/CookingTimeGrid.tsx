/*
 * Lays out cooking times as a group of radio buttons and reports the duration of the one that is
 * pressed. The parent holds the choice and passes it back, and the matching button is then marked.
 * Durations stay in seconds throughout and become minutes only for the label and the test id. They
 * also serve as React keys, so a list must not contain the same one twice.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import { touchables } from '@/platform/touchables';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

/**
 * Each button takes up 56 + 24 = 80 across, so the grid is 4 * 80 = 320 wide and a fifth button
 * wraps. A look with a right margin of 16 makes it 4 * 72 = 288.
 */
export const roundButton = { width: 56, height: 56, borderRadius: 28, marginRight: 24, marginBottom: 24 } as const;

/** Overrides the colour and gaps of the buttons. */
interface Look {
  backgroundColor: string;
  marginRight: number;
  marginBottom: number;
}

interface TimeProps {
  /** Seconds. */
  duration: number;
  isChosen: boolean;
  onPress(): void;
  look?: Look;
}

const Time = ({ duration, isChosen, onPress, look }: TimeProps) => {
  // For example, 1200 seconds give the label 20 and a test id that ends in 20.
  const minutes = String(convertSecondsToMinutes(duration));
  // The chosen colour comes last, so it wins over the colour of a look.
  return (
    <touchables.withoutFeedback
      role="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[roundButton, styles.button, look, isChosen && styles.chosen]}
      testID={getExtendedTestID($tid.components.OrderCard.DelayDrawer.EtaList.etaBtn, minutes)}
    >
      <Text type="HeadingXS" style={[styles.label, isChosen && styles.chosenLabel]}>
        {minutes}
      </Text>
    </touchables.withoutFeedback>
  );
};

interface Props {
  /** Seconds. */
  durations: readonly number[];
  /**
   * Compared with the durations exactly, in seconds: 850 would mark nothing among 600, 900 and
   * 1200.
   */
  chosen?: number;
  onChoose(duration: number): void;
  look?: Look;
  /** Rendered after the last time. */
  children?: ReactNode;
  testID: string;
}

/** Cooking times in minutes, four to a row. The margin after the last button of a row overflows the parent. */
export const CookingTimeGrid = ({ durations, chosen, onChoose, look, children, testID }: Props) => (
  <View
    role="radiogroup"
    style={[styles.grid, { width: 4 * (roundButton.width + (look ?? roundButton).marginRight) }]}
    testID={testID}
  >
    {durations.map((duration) => (
      <Time
        key={duration}
        duration={duration}
        isChosen={duration === chosen}
        onPress={() => onChoose(duration)}
        look={look}
      />
    ))}
    {children}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  button: { justifyContent: 'center', backgroundColor: Colors.static.content.keyLight },
  chosen: { backgroundColor: Colors.bg.actionPrimary },
  label: { textAlign: 'center', color: Colors.static.content.keyDark },
  chosenLabel: { color: Colors.static.content.keyLight },
});
