import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { HomeStackNavigation, MenuManagementNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { IconButton } from '@/screens/generic/IconButton';
import { useMenuParams } from './MenuParamList';

const { MenuManagementNotAvailableItems, MenuManagementItemSearch } = MenuManagementNavigation.Routes;

const useOpenOverMenu = (screen: string) => {
  const dispatch = useDispatch();
  const { providerId } = useMenuParams();
  return useCallback(() => {
    const params = { screen, params: { providerId } };
    dispatch(navigateAction({ appRoute: HomeStackNavigation.Routes.MenuManagementStack, params }));
  }, [dispatch, providerId, screen]);
};

export const SearchButton = () => {
  const { analytics } = useAppServices();
  const { providerId } = useMenuParams();
  const open = useOpenOverMenu(MenuManagementItemSearch);
  const press = () => {
    analytics.events.menuSearchOpened({ providerId });
    open();
  };
  return (
    <IconButton
      name="search"
      size={23}
      label={$tk.components.MenuManagementSearch.placeholder}
      testID={$tid.navigation.searchBtn}
      onPress={press}
    />
  );
};

/** The buttons on the right of most menu headers. They open the sold-out and hidden items, and the search. */
export const MenuButtons = () => {
  const { analytics } = useAppServices();
  const { providerId } = useMenuParams();
  const open = useOpenOverMenu(MenuManagementNotAvailableItems);
  const showNotAvailableItems = () => {
    analytics.events.showSoldOutAndHiddenItemsTapped({ providerId, source: 'MenuManagement' });
    open();
  };
  return (
    <View style={styles.buttons}>
      <IconButton
        name="eye-crossed"
        size={21}
        label={$tk.components.MenuManagementHeader.soldOutAndHiddenTitle}
        onPress={showNotAvailableItems}
      />
      <SearchButton />
    </View>
  );
};

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: 32 } });
