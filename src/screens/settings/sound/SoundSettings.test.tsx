/*
 * Follows one sound test from the press to its end, by the button, by unmounting or by the sound
 * of an order. The recorded stop actions show whether the sound was cut off.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { playSoundAction, stopSoundAction } from '@/rdx/order/actions';
import { renderInApp } from '@/screens/testing/renderInApp';
import { SoundTesting } from './SoundSettings';

jest.useFakeTimers();

const { Navigator, Screen } = createNativeStackNavigator();
const ids = $tid.screens.SoundScreen;

/**
 * The page uses useFocusEffect, which needs a screen inside a navigator.
 */
const start = () => {
  const { store, unmount } = renderInApp(
    <NavigationContainer>
      <Navigator>
        <Screen name="Sound" component={SoundTesting} />
      </Navigator>
    </NavigationContainer>,
  );
  fireEvent.press(screen.getByTestId(ids.testIncomingOrderSound));
  expect(store.actions).toEqual([playSoundAction({ sound: 'incomingOrderRing', isTest: true })]);
  // The modal is looked for after the pending timers have run, since they are faked and don't fire
  // by themselves.
  act(() => jest.runOnlyPendingTimers());
  expect(screen.getByText('Playing "New order sound"')).toBeTruthy();
  return { store, unmount, getStops: () => store.actions.filter(stopSoundAction.match) };
};

test.each([
  ['its button', () => fireEvent.press(screen.getByTestId(ids.PlayingTestSoundModal.stopTestSoundBtn))],
  ['leaving the page', (unmount: () => void) => unmount()],
])('%s ends a test', (_, end) => {
  const { getStops, unmount } = start();
  end(unmount);
  // Exactly one stop, however the test ended.
  expect(getStops()).toEqual([stopSoundAction('incomingOrderRing')]);
});

test('the sound of an order ends a test, and keeps playing', () => {
  const { store, getStops, unmount } = start();
  // Without isTest this counts as an order's sound, so the modal goes away.
  act(() => void store.dispatch(playSoundAction({ sound: 'incomingOrderRing' })));
  expect(screen.queryByTestId(ids.PlayingTestSoundModal.modal)).toBeNull();
  // Unmounting afterwards must not send a late stop, which would silence the order.
  unmount();
  expect(getStops()).toEqual([]);
});
