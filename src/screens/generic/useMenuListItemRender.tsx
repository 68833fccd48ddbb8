import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ProviderIcon } from '@/api/contract/enums/DeliveryProviderAppService';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import { Symbols } from '@/foundation/texts/Symbols';
import { touchables } from '@/platform/touchables';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { getProviderNameWithIconPrefix } from './getProviderNameWithIconPrefix';
import { getExtendedTestID } from './testIds';
import { ValueBadge } from './ValueBadge';

/** What a row of a simple list shows. */
export interface MenuListItem {
  title?: LocalisedString | null;
  /** Shown instead of the title. */
  intlId?: MessageId;
  icon?: ProviderIcon | null;
  /** Follows the label in parentheses. */
  count?: number;
  /** In a red badge, unless it is 0. */
  alertCount?: number;
  testID?: string;
  id?: string | number;
}

const Label = ({ item }: { item: MenuListItem }) => (
  <Text type="BodyMRegular" style={styles.label}>
    <Text type="BodyMRegular" intlId={item.intlId} testID={getExtendedTestID(item.testID, 'text')}>
      {getProviderNameWithIconPrefix({ name: item.title, icon: item.icon }) || Symbols.empty}
    </Text>
    {item.count !== undefined && (
      <Text type="BodyMRegular" color={Colors.content.tertiary} testID={getExtendedTestID(item.testID, 'count')}>
        {` (${item.count})`}
      </Text>
    )}
  </Text>
);

const Row = ({ item }: { item: MenuListItem }) => (
  <View style={styles.row}>
    <Label item={item} />
    <View style={styles.end}>
      {Boolean(item.alertCount) && <ValueBadge size={24} value={item.alertCount} containerStyle={styles.badge} />}
      <Icon
        name="chevron-right"
        size={24}
        color={Colors.content.tertiary}
        testID={getExtendedTestID(item.testID, 'icon')}
      />
    </View>
  </View>
);

/** Renders the rows of a simple navigation list. The row of the selected id is highlighted. */
export const useMenuListItemRender = <Item,>(
  onPress: (item: Item) => void,
  extract: (item: Item) => MenuListItem,
  selectedId?: string | number,
) =>
  useCallback(
    ({ item }: { item: Item }) => {
      const shown = extract(item);
      const isSelected = selectedId !== undefined && shown.id === selectedId;
      return (
        <touchables.dimming
          role="button"
          testID={shown.testID}
          onPress={() => onPress(item)}
          style={[styles.touchable, isSelected && styles.selected]}
        >
          <Row item={shown} />
        </touchables.dimming>
      );
    },
    [onPress, extract, selectedId],
  );

const styles = StyleSheet.create({
  touchable: { paddingHorizontal: 24 },
  selected: { backgroundColor: Colors.layer.floor1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 15,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border.separator,
  },
  label: { flexShrink: 1 },
  end: { flexDirection: 'row', alignItems: 'center', marginLeft: 8 },
  badge: { marginRight: 12 },
});
