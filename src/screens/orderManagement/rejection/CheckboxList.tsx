import { Children, cloneElement, Fragment, isValidElement, type ReactElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Separator } from '@/screens/generic/options/Separator';
import type { CheckboxListItemProps } from './CheckboxListItem';

interface Props {
  /** `CheckboxListItem`s. */
  children?: ReactNode;
  /** For all rows; each decides for itself when it is left out. */
  disabled?: boolean;
  useSeparator?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A column of things to tick. */
export const CheckboxList = ({ children, disabled, useSeparator = false, style }: Props) => {
  const items = Children.toArray(children).filter((child): child is ReactElement<CheckboxListItemProps> =>
    isValidElement(child),
  );
  return (
    <View style={style} testID={$tid.components.CheckboxList.view}>
      {items.map((item, position) => (
        <Fragment key={item.key}>
          {cloneElement(item, { style: styles.row, disabled: disabled ?? item.props.disabled })}
          {useSeparator && position < items.length - 1 && <Separator />}
        </Fragment>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ row: { alignItems: 'center', paddingTop: 16, paddingBottom: 15 } });
