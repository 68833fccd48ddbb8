/*
 * Renders rows that hold no state: the parent owns the ticked ids, and a press hands it a whole
 * new array through onChange. Nothing changes on the screen until the parent passes that array
 * back. Rows are keyed by id, so the ids must be unique within the list.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { touchables } from '@/platform/touchables';
import { CheckBox } from '@/uikit/CheckBox/CheckBox';
import { Text } from '@/uikit/Text/Text';
import { getExtendedTestID, getIndexTestID } from '../testIds';
import { Separator } from './Separator';

interface Item {
  id: number;
  label: string;
}

interface RowProps extends Item {
  isTicked: boolean;
  onPress(): void;
}

/**
 * The row and its box get the same handler, so a press reports the same toggle wherever it lands.
 * The box is for sighted users, while the row carries role, state and label.
 */
const Row = ({ id, label, isTicked, onPress }: RowProps) => {
  const testID = getIndexTestID($tid.components.CheckboxList.item, id);
  return (
    <touchables.withoutFeedback
      role="checkbox"
      aria-checked={isTicked}
      aria-label={label}
      onPress={onPress}
      style={styles.row}
      testID={testID}
    >
      <Text type="BodyMRegular" style={styles.label} testID={getExtendedTestID(testID, 'text')}>
        {label}
      </Text>
      <CheckBox
        value={isTicked}
        onPress={onPress}
        fontType="BodyMRegular"
        // The row itself is the checkbox for screen readers and keyboard focus.
        aria-hidden
        tabIndex={-1}
        testID={getExtendedTestID(testID, 'checkbox')}
      />
    </touchables.withoutFeedback>
  );
};

interface Props {
  items: readonly Item[];
  /** Their ids, in the order in which they were ticked. */
  ticked: readonly number[];
  onChange(ticked: number[]): void;
}

/**
 * Returns a new array and leaves the given one alone. A newly ticked id goes to the end: [3, 1]
 * with 2 becomes [3, 1, 2], and with 3 it becomes [1].
 */
export const toggleTicked = (ticked: readonly number[], id: number) =>
  ticked.includes(id) ? ticked.filter((other) => other !== id) : [...ticked, id];

/** A list of checkboxes. A press anywhere on a row toggles it. */
export const CheckboxList = ({ items, ticked, onChange }: Props) => (
  <View testID={$tid.components.CheckboxList.view}>
    {items.map((item, position) => (
      <Fragment key={item.id}>
        {position > 0 && <Separator />}
        <Row {...item} isTicked={ticked.includes(item.id)} onPress={() => onChange(toggleTicked(ticked, item.id))} />
      </Fragment>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingTop: 16, paddingBottom: 15 },
  label: { flex: 1 },
});
