/*
 * Renders its children as rows that can be ticked independently, while the caller keeps the
 * selection. A press computes a new list of positions and passes it to `onChange`; the row changes
 * its look only once that list comes back as `selectedIndexes`.
 */
import { Children, Fragment, isValidElement, type ReactElement, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { OptionGroupButton, type OptionGroupItemProps } from '@/screens/generic/options/OptionGroupItem';
import { Separator } from '@/screens/generic/options/Separator';

interface Props {
  /** `OptionGroupItem`s; the group knows them by their positions. */
  children?: ReactNode;
  /** In the order in which they were ticked. */
  selectedIndexes: readonly number[];
  /**
   * Gets the whole new selection, not just the row that was pressed.
   */
  onChange(selectedIndexes: number[]): void;
  useSeparator?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
}

/**
 * Returns a new array and leaves the old one alone: 2 turns [0, 2] into [0], and 1 turns it into
 * [0, 2, 1].
 */
const toggle = (indexes: readonly number[], index: number) =>
  indexes.includes(index) ? indexes.filter((other) => other !== index) : [...indexes, index];

/** A column of options, of which any number can be ticked. */
export const MultiOptionGroup = ({ children, selectedIndexes, onChange, useSeparator, itemStyle }: Props) => {
  // Positions count only real elements, so a child rendered as `null` or `false` shifts those
  // after it. `toArray` also gives each element the key used below.
  const items = Children.toArray(children).filter((child): child is ReactElement<OptionGroupItemProps> =>
    isValidElement(child),
  );
  return (
    <View>
      {items.map((item, index) => (
        <Fragment key={item.key}>
          <OptionGroupButton
            index={index}
            item={item}
            isSelected={selectedIndexes.includes(index)}
            style={itemStyle}
            onPress={() => onChange(toggle(selectedIndexes, index))}
          />
          {useSeparator && index < items.length - 1 && <Separator />}
        </Fragment>
      ))}
    </View>
  );
};
