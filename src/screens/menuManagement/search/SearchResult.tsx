import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Symbols } from '@/foundation/texts/Symbols';
import { touchables } from '@/platform/touchables';
import { selectMenuDishById } from '@/rdx/menuManagement/selectors/menu';
import type { MenuSearchRow } from '@/rdx/menuManagement/selectors/search';
import type { MenuDish } from '@/rdx/menuManagement/types';
import { isInStock } from '@/rdx/menuManagement/types/availability';
import { getExtendedTestID, getIndexTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const Touchable = touchables.dimming;
const { content } = Colors;

/** Options are told apart by their names: what one group of the dish lacks, it lacks in all. */
const FoundOption = ({ option, notAvailableOptions }: Pick<MenuSearchRow, 'option' | 'notAvailableOptions'>) => {
  const name = option?.name.value;
  const isAvailable = !notAvailableOptions.some(({ value }) => value === name);
  return (
    <View style={styles.line}>
      <Icon
        name={isAvailable ? 'eye' : 'eye-crossed'}
        size={15}
        color={isAvailable ? content.secondary : content.dangerSecondary}
      />
      <Text
        type="BodyMRegular"
        color={isAvailable ? content.secondary : content.dangerPrimary}
        style={styles.optionName}
      >
        {name || Symbols.empty}
      </Text>
    </View>
  );
};

interface Props {
  row: MenuSearchRow;
  onPress(dish: MenuDish): void;
}

/** A dish, or a dish with the option that was found. */
export const SearchResult = memo(function SearchResult({ row, onPress }: Props) {
  const dish = useSelectorWithArgs(selectMenuDishById, row.dishId);
  if (!dish) return null;
  const color = isInStock(dish) ? content.primary : content.dangerPrimary;
  const testID = getIndexTestID($tid.components.SearchResultList.resultList, dish.id);
  return (
    <Touchable role="button" testID={testID} onPress={() => onPress(dish)} style={styles.row}>
      <View style={styles.texts}>
        <View style={styles.line}>
          {!row.option && <Icon name={isInStock(dish) ? 'eye' : 'eye-crossed'} size={19} color={color} />}
          <Text type="BodyMRegular" color={color} style={styles.name} testID={getExtendedTestID(testID, 'text')}>
            {dish.name.value || Symbols.empty}
          </Text>
        </View>
        {row.option && <FoundOption {...row} />}
      </View>
      {dish.option_groups.length > 0 && (
        <Icon
          name="chevron-right"
          size={24}
          testID={getIndexTestID($tid.screens.MenuManagement.Search.DishOptionsIcon, dish.id)}
        />
      )}
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 15,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border.separator,
  },
  texts: { flexShrink: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
  optionName: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
});
