import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import { CookingTimeButton } from './CookingTimeButton';
import { roundButton } from './roundButton';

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

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap' } });
