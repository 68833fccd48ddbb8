/*
 * Puts the search field in the header and the matching dishes below it. The two don't pass data to
 * each other directly: the field writes the search text to the store, and the body reads the text
 * and the matching sections from there. The body then shows a scrim, the results or a notice that
 * nothing was found. A pressed result goes to `useDishChoice`, which opens the dish if it has
 * options and the availability dialog otherwise. Result counts go to analytics once text and
 * sections have settled.
 */
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useDebounced } from '@/foundation/react/useDebounced';
import { G, Path, Rect, Svg } from '@/platform/drawing';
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
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { useNavigateBack } from '@/screens/generic/useNavigateBack';
import { AvailabilityDialog } from '@/screens/menuManagement/availability/AvailabilityDialog';
import { CategoryHeading } from '@/screens/menuManagement/CategoryHeading';
import { useDishChoice } from '@/screens/menuManagement/dishes/useDishChoice';
import { MenuFrame } from '@/screens/menuManagement/MenuFrame';
import { useMenuParams } from '@/screens/menuManagement/MenuParamList';
import { MenuSectionList } from '@/screens/menuManagement/MenuSectionList';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { ANALYTICS_DEBOUNCE_MILLIS, SearchFilter } from './SearchFilter';
import { SearchResult } from './SearchResult';

const texts = $tk.components.MenuManagementSearch;
const noResultsIds = $tid.screens.SearchScreen;

/** A periscope looks out of a bowl of soup, and sees nothing. */
const Periscope = () => (
  <Svg width={136} height={131} viewBox="0 0 137 132" fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Path d="M20 10l32 58M36 4l26 62" stroke="#A9ABB9" strokeWidth={5} />
    <Path d="M22 70c-2-14 12-20 20-14 4-12 24-12 28-1 6-8 20-6 22 3 10-5 24 1 22 12z" fill="#E9EAEE" />
    <Path d="M76 68V34a12 12 0 0 1 12-12h12v18h-6v28z" fill="#BFC0CB" />
    <Rect x={98} y={19} width={9} height={24} rx={4} fill="#818391" />
    <Path d="M116 20l8-5M118 31h11M116 42l8 5" stroke="#A9ABB9" strokeWidth={4} />
    <Path d="M10 68h117a6 6 0 0 1 6 7c-5 26-24 43-48 43H52C28 118 9 101 4 75a6 6 0 0 1 6-7z" fill="#D3D4DC" />
    <Path d="M12 88c9-8 18-8 27 0s18 8 27 0 18-8 27 0 18 8 27 0" stroke="#F4F4F6" strokeWidth={5} />
    <G fill="#A9ABB9">
      <Path d="M48 118h41l5 12H43z" />
    </G>
  </Svg>
);

/**
 * Gets the text as it was typed, with any spaces around it, and shows it in an element of its own
 * between the translated sentences.
 */
const NoResults = ({ query }: { query: string }) => (
  <CenteringContainer style={styles.view} testID={noResultsIds.emptyResultsView}>
    <Text type="BodyLRegular" color={Colors.content.secondary} intlId={texts.noResultsFoundForQuery} />
    <Text type="BodyLAccent" style={styles.query} testID={noResultsIds.emptyResultsText}>
      {query}
    </Text>
    <Periscope />
    <Text type="BodyLRegular" color={Colors.content.secondary} intlId={texts.tryAnotherQuery} style={styles.advice} />
  </CenteringContainer>
);

/**
 * The search field takes the place of the title. Defined outside the component, the object stays
 * the same on each render of the screen.
 */
const navProps = { titleComponent: SearchFilter, backBtnTestID: $tid.navigation.searchBackBtn };
const ids = $tid.components.SearchResultList;

/**
 * Uses the key that the selector gave the row. The dish ID would not do, as a row stands for a
 * dish or for a dish with one option.
 */
const keyExtractor = ({ key }: MenuSearchRow) => key;

/** Reports the number of results to analytics. Debounced, as the sections change with the text and with every new menu. */
const useReportResults = (query: string, sections: MenuSearchSection[]) => {
  const { analytics } = useAppServices();
  const { providerId } = useMenuParams();
  // Sections and text are passed as arguments, so the report uses the pair from the latest run and
  // not values captured in an earlier render.
  const { run } = useDebounced((shown: MenuSearchSection[], text: string) => {
    // Counts rows, not sections: two sections with 3 and 2 rows give 5. No sections give 0, so a
    // search without results is reported too.
    const resultCount = shown.reduce((sum, { data }) => sum + data.length, 0);
    analytics.events.menuSearchResultsShown({ providerId, query: text, resultCount });
  }, ANALYTICS_DEBOUNCE_MILLIS);
  // Runs again for each change of text or sections, and every run restarts the delay. An empty
  // query starts no report.
  useEffect(() => {
    if (query) run(sections, query);
  }, [run, sections, query]);
};

interface ResultsProps {
  sections: MenuSearchSection[];
  onPress(dish: MenuDish, categoryId?: number): void;
}

const Results = ({ sections, onPress }: ResultsProps) => {
  // Changes only with `onPress`. Together with the memoised `SearchResult`, this spares rows whose
  // data is unchanged.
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

/** Without a search text the screen below shows through, and a touch returns to it. */
const Body = ({ onPress }: Pick<ResultsProps, 'onPress'>) => {
  // Already debounced by the search field, so this lags slightly behind what the field displays.
  const text = useSelector(selectMenuSearchText);
  const sections = useSelector(selectDishSectionsForCurrentSearch);
  const navigateBack = useNavigateBack();
  // Must stay above the early return, as hooks have to run on every render, including those that
  // show only the scrim.
  useReportResults(text, sections);
  // Text made up of spaces counts as no search. The scrim is kept out of the accessibility tree
  // and the tab order, since it is only a touch area for going back.
  if (!text.trim()) {
    return <touchables.withoutFeedback accessible={false} tabIndex={-1} onPress={navigateBack} style={styles.scrim} />;
  }
  return sections.length > 0 ? <Results sections={sections} onPress={onPress} /> : <NoResults query={text} />;
};

/** Finds dishes by their names, and by those of their categories and options. It lies over the screen that it was opened from. */
export const SearchScreen = () => {
  // The route matters in portrait, where `useDishChoice` replaces the search with the opened dish,
  // so that going back skips the search. `dialogProps` belongs to the same call, so the dialog
  // below reacts to presses made in the results.
  const { pressDish, dialogProps } = useDishChoice(MenuManagementNavigation.Routes.MenuManagementItemSearch, 'Search');
  return (
    <MenuFrame navProps={navProps}>
      <Body onPress={pressDish} />
      <AvailabilityDialog {...dialogProps} />
    </MenuFrame>
  );
};

/**
 * The scrim and the results both use `flex: 1` to fill the space below the header. For the scrim
 * this also sets how large the area is that takes a touch.
 */
const styles = StyleSheet.create({
  scrim: { flex: 1, backgroundColor: Colors.special.scrim },
  results: { flex: 1 },
  view: { backgroundColor: Colors.layer.floor1, paddingHorizontal: 24 },
  query: { marginBottom: 24, textAlign: 'center' },
  advice: { marginTop: 24, textAlign: 'center' },
});
