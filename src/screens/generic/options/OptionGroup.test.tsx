/*
 * Presses three rows in turn and compares both the reported keys and the row that ends up
 * selected, for groups that keep their own selection and for groups controlled by the parent.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { OptionGroup } from './OptionGroup';
import { OptionGroupItem } from './OptionGroupItem';

type Props = ComponentProps<typeof OptionGroup>;

/** Presses the rows one after another. Returns the reported keys, and which row is selected in the end. */
const pressAll = (props: Partial<Props>, keys: unknown[]) => {
  const onChange = jest.fn();
  render(
    <OptionGroup onChange={onChange} {...props}>
      {['Busy', 'Closed', 'Other'].map((title, position) => (
        <OptionGroupItem key={title} index={keys[position]} title={title} testID={title} />
      ))}
    </OptionGroup>,
  );
  // The order matters: without control by the parent, the last row pressed stays selected.
  for (const title of ['Busy', 'Closed', 'Other']) fireEvent.press(screen.getByText(title));
  const chosen = ['Busy', 'Closed', 'Other'].filter((title) => screen.queryByTestId(`${title}-selected`));
  // Each call has one argument, so flat turns [[0], [1], [2]] into [0, 1, 2].
  return [onChange.mock.calls.flat(), chosen];
};

// An empty list of keys leaves every index undefined, so positions are reported. A null key does
// the same for its row: the third one reports 2.
test.each<[string, Partial<Props>, unknown[], unknown[]]>([
  ['selects the row that was pressed last, and reports positions', {}, [], [[0, 1, 2], ['Other']]],
  ['reports the keys of rows that have one', {}, ['b', 'c', null], [['b', 'c', 2], ['Other']]],
  ['can be controlled by its parent', { selectedIndex: 1 }, [], [[0, 1, 2], ['Closed']]],
  ['selects no row if the controlled value is null', { selectedIndex: null }, [], [[0, 1, 2], []]],
])('%s', (_, props, keys, expected) => expect(pressAll(props, keys)).toEqual(expected));
