import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useDebounced } from '@/foundation/react/useDebounced';
import { touchables } from '@/platform/touchables';
import {
  type MenuSearchRow,
  type MenuSearchSection,
  selectDishSectionsForCurrentSearch,
  selectMenuSearchText,
} from '@/rdx/menuManagement/selectors/search';
import type { MenuDish } from '@/rdx/menuManagement/types';
import { MenuManagementNavigation } from '@/rdx/navigation/routes';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useNavigateBack } from '@/screens/generic/useNavigateBack';
import { Colors } from '@/uikit/tokens/Colors';
import { AvailabilityDialog } from '../availability/AvailabilityDialog';
import { CategoryHeading } from '../CategoryHeading';
import { useDishChoice } from '../dishes/useDishChoice';
import { MenuFrame } from '../MenuFrame';
import { useMenuParams } from '../MenuParamList';
import { MenuSectionList } from '../MenuSectionList';
import { NoResults } from './NoResults';
import { ANALYTICS_DEBOUNCE_MILLIS, SearchFilter } from './SearchFilter';
import { SearchResult } from './SearchResult';

const navProps = { titleComponent: SearchFilter, backBtnTestID: $tid.navigation.searchBackBtn };
const ids = $tid.components.SearchResultList;

const keyExtractor = ({ key }: MenuSearchRow) => key;

/** The sections change with the text, and with every new menu. */
const useReportResults = (query: string, sections: MenuSearchSection[]) => {
  const { analytics } = useAppServices();
  const { providerId } = useMenuParams();
  const { run } = useDebounced((shown: MenuSearchSection[], text: string) => {
    const resultCount = shown.reduce((sum, { data }) => sum + data.length, 0);
    analytics.events.menuSearchResultsShown({ providerId, query: text, resultCount });
  }, ANALYTICS_DEBOUNCE_MILLIS);
  useEffect(() => {
    if (query) run(sections, query);
  }, [run, sections, query]);
};

interface ResultsProps {
  sections: MenuSearchSection[];
  onPress(dish: MenuDish): void;
}

const Results = ({ sections, onPress }: ResultsProps) => {
  const renderItem = useCallback(
    ({ item }: { item: MenuSearchRow }) => <SearchResult row={item} onPress={onPress} />,
    [onPress],
  );
  return (
    <View style={styles.results} testID={ids.view}>
      <MenuSectionList
        sections={sections}
        keyExtractor={keyExtractor}
        renderItem={renderItem}
        renderSectionHeader={CategoryHeading}
        testID={ids.resultList}
      />
    </View>
  );
};

/** Before anything is searched for, the menu shows through; a touch on it leads back there. */
const Body = ({ onPress }: Pick<ResultsProps, 'onPress'>) => {
  const text = useSelector(selectMenuSearchText);
  const sections = useSelector(selectDishSectionsForCurrentSearch);
  const navigateBack = useNavigateBack();
  useReportResults(text, sections);
  if (!text.trim()) {
    return <touchables.silent accessible={false} tabIndex={-1} onPress={navigateBack} style={styles.scrim} />;
  }
  return sections.length > 0 ? <Results sections={sections} onPress={onPress} /> : <NoResults query={text} />;
};

/** Finds dishes by their names, and by those of their categories and options. It lies over the screen that it was opened from. */
export const SearchScreen = () => {
  const { pressDish, dialogProps } = useDishChoice(MenuManagementNavigation.Routes.MenuManagementItemSearch, 'Search');
  const press = useCallback((dish: MenuDish) => pressDish(dish, dish.parentId), [pressDish]);
  return (
    <MenuFrame navProps={navProps}>
      <Body onPress={press} />
      <AvailabilityDialog {...dialogProps} />
    </MenuFrame>
  );
};

const styles = StyleSheet.create({
  scrim: { flex: 1, backgroundColor: Colors.special.scrim },
  results: { flex: 1 },
});
