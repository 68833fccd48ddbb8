import { Children, Fragment, isValidElement, type ReactElement, type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { OptionGroupButton, type OptionGroupItemProps } from './OptionGroupItem';
import { Separator } from './Separator';

interface Props<Key> {
  /** `OptionGroupItem`s, or elements that take the same properties. */
  children?: ReactNode;
  /** Also called when staff press the row that is already selected. */
  onChange(key: Key): void;
  /** If set, including null for none, this alone decides which row is selected. */
  selectedIndex?: Key | null;
  /** The row that is selected initially. */
  defaultIndex?: Key;
  useSeparator?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

const NONE = -1;

/** A column of options, of which one can be selected. */
export const OptionGroup = <Key,>(props: Props<Key>) => {
  const { onChange, selectedIndex, defaultIndex, useSeparator = false, itemStyle, style } = props;
  const [chosen, setChosen] = useState<unknown>(selectedIndex ?? defaultIndex ?? NONE);
  const selected = selectedIndex === undefined ? chosen : selectedIndex;
  const choose = (key: unknown) => {
    setChosen(key);
    onChange(key as Key);
  };
  const items = Children.toArray(props.children).filter((child): child is ReactElement<OptionGroupItemProps> =>
    isValidElement(child),
  );
  return (
    <View style={style}>
      {items.map((item, position) => {
        const index = item.props.index ?? position;
        return (
          <Fragment key={item.key}>
            <OptionGroupButton
              index={index}
              item={item}
              isSelected={index === selected}
              style={itemStyle}
              onPress={choose}
            />
            {useSeparator && position < items.length - 1 && <Separator />}
          </Fragment>
        );
      })}
    </View>
  );
};
