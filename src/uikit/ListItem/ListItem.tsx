/*
 * Lays out a list row with a label stack in the middle and an optional slot on each side. The row
 * takes its own props out first and passes what remains to its container, which is a touchable or
 * a plain view. Titles and subtitles go on to the label stack, while slots are turned into icons
 * when they are given as names. The presence of a subtitle selects the vertical padding.
 */
import { type ComponentType, memo, type ReactElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { ListItemLabelStack } from '@/uikit/LabelStack/LabelStack';
import type { IntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Icon } from '../Icon/Icon';
import { Colors } from '../tokens/Colors';
import type { IconName } from '../tokens/iconGlyphs';
import { useFontScaling } from '../useFontScaling';

/** Other props are passed to the row's container, and override its own. */
export interface ListItemProps extends Omit<TouchableProps, 'children'> {
  title?: ReactNode;
  titleIntlId?: MessageId;
  titleIntlValues?: IntlValuesMap;
  subtitle?: ReactNode;
  subtitleIntlId?: MessageId;
  subtitleIntlValues?: IntlValuesMap;
  subtitlePosition?: 'below' | 'above';
  left?: ReactElement | IconName;
  right?: ReactElement | IconName;
  hideDivider?: boolean;
  /**
   * Has no effect on the choice of container when `TouchableComponent` is given.
   */
  interactive?: boolean;
  TouchableComponent?: ComponentType<TouchableProps>;
  maxFontSizeMultiplier?: number;
  style?: StyleProp<ViewStyle>;
}

/** A row of a list: a title with an optional subtitle, and optional icons or elements on both sides. */
export const ListItem = memo(function ListItem(props: ListItemProps) {
  // Props are split off in three steps. Whatever is not named here ends up in `containerProps`, so
  // a new prop of the row must be added to one of these lines or it reaches the container.
  const { title, titleIntlId, titleIntlValues, subtitle, subtitleIntlId, subtitleIntlValues, ...others } = props;
  const { subtitlePosition = 'below', left, right, hideDivider = false, interactive = true, ...rest } = others;
  const { TouchableComponent, maxFontSizeMultiplier: ownMultiplier, style, ...containerProps } = rest;

  const Container = TouchableComponent ?? (interactive ? touchables.dimming : View);
  // Both labels receive this one result, so title and subtitle share the same limit on font
  // scaling.
  const { maxFontSizeMultiplier } = useFontScaling({ maxFontSizeMultiplier: ownMultiplier });
  // `containerProps` follows the defaults and can replace the role or the opacity. `style` was
  // taken out before, so it is merged with the row's style instead of replacing it. The lighter
  // colour applies to a chevron given by name on the right; elsewhere the slot's default is used.
  return (
    <Container
      activeOpacity={0.5}
      role="button"
      style={[styles.row, !hideDivider && styles.divider, style]}
      {...containerProps}
    >
      {left && <View style={styles.left}>{renderSlot(left)}</View>}
      <View style={subtitle || subtitleIntlId ? styles.twoLabels : styles.oneLabel}>
        <ListItemLabelStack
          primaryLabel={title}
          primaryLabelProps={{ intlId: titleIntlId, intlValues: titleIntlValues, maxFontSizeMultiplier }}
          secondaryLabel={subtitle}
          secondaryLabelProps={{ intlId: subtitleIntlId, intlValues: subtitleIntlValues, maxFontSizeMultiplier }}
          isReversed={subtitlePosition === 'above'}
        />
      </View>
      {right && (
        <View style={styles.right}>
          {renderSlot(right, right === 'chevron-right' ? Colors.content.tertiary : undefined)}
        </View>
      )}
    </Container>
  );
});

/**
 * Passing `undefined` as the colour selects the default. An element is returned as it is, so the
 * colour does not affect it.
 */
const renderSlot = (slot: ReactElement | IconName, color: string = Colors.content.primary) =>
  typeof slot === 'string' ? <Icon name={slot} size={24} color={color} /> : slot;

const label = { flex: 1, justifyContent: 'center' } as const;

/**
 * With the divider, the space around one label is 16 + 15 + 1 = 32, and around two it is 10 + 9 +
 * 1 = 20. Hiding the divider leaves the paddings alone, so the row becomes 1 lower.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minWidth: '100%' },
  divider: { borderBottomWidth: 1, borderBottomColor: Colors.border.separator },
  left: { marginRight: 12 },
  right: { marginLeft: 12 },
  // One less at the bottom, where the divider is.
  oneLabel: { ...label, paddingTop: 16, paddingBottom: 15 },
  twoLabels: { ...label, paddingTop: 10, paddingBottom: 9 },
});
