/*
 * Renders dishes as a virtualized list in which each row also gets the names of its unavailable
 * options. `memo` and `useCallback` work together to spare long lists needless renders.
 */
import { memo, useCallback } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { selectCalculatorForNotAvailableOptionNamesByDish } from '@/rdx/menuManagement/selectors/menu';
import type { MenuDish } from '@/rdx/menuManagement/types';
import { getIndexTestID } from '@/screens/generic/testIds';
import { Colors } from '@/uikit/tokens/Colors';
import { RENDER_LIMITS } from '../MenuSectionList';
import { DishListItem } from './DishListItem';

interface Props {
  dishes: MenuDish[];
  /**
   * Callers should pass a stable function. A new one on each render would defeat `memo` and also
   * replace `renderItem`.
   */
  onItemPress(dish: MenuDish): void;
}

const listId = $tid.screens.MenuManagement.DishList;

const keyExtractor = ({ id }: MenuDish) => String(id);

/** The dishes of one category. */
export const DishList = memo(function DishList({ dishes, onItemPress }: Props) {
  // The selector returns a function, which is called per row, so options are looked up only for
  // rows that are rendered. As a dependency of `renderItem`, a new calculator makes the list
  // render its rows again even if `dishes` is unchanged.
  const getNotAvailableOptions = useSelector(selectCalculatorForNotAvailableOptionNamesByDish);
  const renderItem = useCallback(
    ({ item }: { item: MenuDish }) => (
      <DishListItem
        item={item}
        onPress={onItemPress}
        notAvailableOptions={getNotAvailableOptions(item)}
        testID={getIndexTestID(listId, item.id)}
      />
    ),
    [onItemPress, getNotAvailableOptions],
  );
  return (
    <FlatList
      {...RENDER_LIMITS}
      data={dishes}
      keyExtractor={keyExtractor}
      renderItem={renderItem}
      style={styles.list}
      contentContainerStyle={styles.content}
      testID={listId}
    />
  );
});

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.layer.floor1 },
  content: { paddingTop: 9, paddingHorizontal: 24 },
});
