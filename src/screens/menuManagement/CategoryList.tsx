import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { MenuCategory } from '@/rdx/menuManagement/types';
import { getIndexTestID } from '@/screens/generic/testIds';
import { type MenuListItem, useMenuListItemRender } from '@/screens/generic/useMenuListItemRender';
import { RENDER_LIMITS } from './MenuSectionList';

interface Props {
  listItems: MenuCategory[];
  onItemPress(category: MenuCategory): void;
  backgroundColor?: string;
  selectedCategoryId?: number;
}

const ids = $tid.screens.MenuManagement.CategoryList;

const keyExtractor = ({ id }: MenuCategory) => String(id);

const extract = ({ id, name, dishes }: MenuCategory): MenuListItem => ({
  id,
  title: name,
  count: dishes.length,
  testID: getIndexTestID(ids.list, id),
});

/** The categories of a menu, each with the number of its dishes. */
export const CategoryList = memo(function CategoryList(props: Props) {
  const { listItems, onItemPress, backgroundColor, selectedCategoryId } = props;
  return (
    <View style={[styles.view, { backgroundColor }]} testID={ids.view}>
      <FlatList
        {...RENDER_LIMITS}
        data={listItems}
        keyExtractor={keyExtractor}
        renderItem={useMenuListItemRender(onItemPress, extract, selectedCategoryId)}
        contentContainerStyle={!!backgroundColor && styles.pane}
        showsVerticalScrollIndicator={false}
        testID={ids.list}
      />
    </View>
  );
});

const styles = StyleSheet.create({ view: { flex: 1 }, pane: { minHeight: '100%', paddingTop: 9 } });
