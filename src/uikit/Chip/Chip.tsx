import { type ComponentType, memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { Icon } from '../Icon/Icon';
import type { IntlValuesMap } from '../Text/IntlValuesMap';
import { Text } from '../Text/Text';
import { Colors } from '../tokens/Colors';
import type { IconName } from '../tokens/iconGlyphs';
import { type ChipSizeName, ChipSizes } from './ChipSizes';
import { getChipPadding } from './getChipPadding';

type AreaProps = Pick<
  TouchableProps,
  'onPress' | 'activeOpacity' | 'hitSlop' | 'testID' | 'accessibilityRole' | 'accessibilityLabel'
>;

interface ChipProps extends AreaProps {
  size: ChipSizeName;
  label?: string;
  labelIntlId?: MessageId;
  labelIntlValues?: IntlValuesMap;
  labelTestID?: string;
  /** Shown after the label, beside a star. */
  rating?: string | number;
  iconName?: IconName;
  active?: boolean;
  /** Tightens the side where the label starts or ends with an emoji. */
  adjustForEmoji?: boolean;
  TouchableComponent?: ComponentType<TouchableProps>;
  style?: StyleProp<ViewStyle>;
}

/** A small label on a tinted ground. */
export const Chip = memo(function Chip(props: ChipProps) {
  const { size, label, labelIntlId, labelIntlValues, labelTestID, rating, iconName, ...others } = props;
  const {
    active = false,
    adjustForEmoji = false,
    TouchableComponent = touchables.dimming,
    style,
    ...areaProps
  } = others;
  const { labelType, iconSize, iconMargin, starSize } = ChipSizes[size];
  const color = active ? Colors.static.content.keyLight : Colors.content.primary;
  const padding = getChipPadding({ size, label, adjustForEmoji, hasIcon: Boolean(iconName) });
  return (
    <TouchableComponent
      activeOpacity={0.7}
      tabIndex={areaProps.onPress ? 0 : -1}
      {...areaProps}
      style={[styles.chip, padding, active && styles.active, style]}
    >
      <Text type={labelType} color={color} intlId={labelIntlId} intlValues={labelIntlValues} testID={labelTestID}>
        {label}
      </Text>
      {rating ? (
        <View style={styles.rating}>
          <Icon name="star-filled" size={starSize} color={color} />
          <Text type={labelType} color={color} style={styles.ratingText}>
            {rating}
          </Text>
        </View>
      ) : null}
      {iconName && <Icon name={iconName} size={iconSize} color={color} style={{ marginLeft: iconMargin }} />}
    </TouchableComponent>
  );
});

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: Colors.bg.neutralSecondary,
  },
  active: { backgroundColor: Colors.bg.actionPrimary },
  rating: { flexDirection: 'row', alignItems: 'center', marginLeft: 2 },
  ratingText: { marginLeft: 2 },
});
