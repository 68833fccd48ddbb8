/*
 * Runs the provider list in a real navigator and store, with the provider infos put in by a
 * dispatched success action instead of a request. The first test covers order, names, badges and
 * the reported choice, the second one the empty list. Both go through start, which has to render
 * before any query on the screen.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, screen, within } from '@testing-library/react-native';
import { navigateBackAction } from '@/rdx/navigation/slice';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfo } from '@/rdx/provider/testing/providers';
import { renderInApp } from '../testing/renderInApp';
import { ProviderListScreen } from './ProviderListScreen';

const { Navigator, Screen } = createNativeStackNavigator();

const start = (kitchens: Parameters<typeof makeProviderInfo>[0][], isPane = false) => {
  const infos = kitchens.map(makeProviderInfo);
  const onNavigatePress = jest.fn();
  // Created once per start and not inside a render, so the navigator keeps seeing the same
  // component and doesn't remount the list.
  const List = () => (
    <ProviderListScreen
      titleIntlId={$tk.screens.ContactSupport.title}
      errorIntlId={$tk.errors.ProviderInfo.fetching}
      alertCountDict={{ 7: 2, 9: 0 }}
      shouldHideNavigation={isPane}
      onNavigatePress={onNavigatePress}
    />
  );
  const { store } = renderInApp(
    <NavigationContainer>
      <Navigator>
        <Screen name="List" component={List} />
      </Navigator>
    </NavigationContainer>,
    (dispatch) =>
      dispatch(
        getProviderInfosAsyncAction.success({
          provider_ids: infos.map(({ provider_id }) => provider_id),
          provider_info: Object.fromEntries(infos.map((info) => [info.provider_id, info])),
          provider_app_usage_mode: 'full',
        }),
      ),
  );
  return { store, onNavigatePress };
};

/**
 * Limits a query to one kitchen's row, so that a badge is not found in another row.
 */
const row = (id: number) => within(screen.getByTestId(`components.DarkKitchen.ProviderList.list.@${id}`));

// The kitchens go in as 9, 7 and are expected as 7, 9. Kitchen 7 has a count of 2 and shows it,
// while the count of 0 for kitchen 9 must not appear as a badge.
test('a group account sees its kitchens with their badges, and chooses one', () => {
  const { onNavigatePress } = start([{ provider_id: 9, icon: null }, { provider_id: 7 }]);
  expect(screen.getAllByText(/Kitchen/).map(({ props }) => props.children)).toEqual(['🍕 Kitchen 7', 'Kitchen 9']);
  expect(row(7).getByText('2')).toBeTruthy();
  expect(row(9).queryByText('0')).toBeNull();
  fireEvent.press(row(9).getByText('Kitchen 9'));
  expect(onNavigatePress).toHaveBeenCalledWith({ providerId: 9 });
});

// The list is rendered as a pane here, which hides its header, yet the error screen must still
// offer the way back.
test('without a kitchen there is an error message, and always a back button', () => {
  const { store } = start([], true);
  expect(screen.getByText('An error occurred while retrieving provider info.')).toBeTruthy();
  fireEvent.press(screen.getByTestId('navigation.providerListBackBtn'));
  expect(store.actions.at(-1)).toEqual(navigateBackAction());
});
