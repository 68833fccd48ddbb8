import { createNavigationContainerRef, NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { TriggeredActionTypeForApp } from '@/api/contract/enums/DeliveryProviderAppService';
import { alertDialog } from '@/platform/alertDialog/index.fake';
import { announcePollingResponse } from '@/rdx/order/actions';
import { type AppContentOrientation, setAppContentOrientationAction } from '@/rdx/orientation/slice';
import { getProviderInfosAsyncAction, updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import {
  executeAvailabilityTriggerAction,
  registerTriggerAction,
  removeTriggerAction,
  respondToTriggerAction,
  updateTriggerDetailsAction,
} from '@/rdx/trigger/slice';
import { BottomSheet } from '@/screens/modals/BottomSheet';
import { renderInApp } from '@/screens/testing/renderInApp';
import { TriggeredActionModalsGroup } from './TriggeredActionModalsGroup';

const { Navigator, Screen } = createNativeStackNavigator();
const OtherScreen = () => null;

const trigger = { actionId: 71, providerId: 42 };
const texts = { translated_title: 'Busy kitchen?', translated_description: 'Switch to busy?' };
const details = { suggested_status: 'busy', ...texts } as const;

const answers = [updateProviderAvailabilityAsyncAction.request, respondToTriggerAction, removeTriggerAction];

/** Time for one dialog to close and the next to open. */
const passTime = () => {
  act(() => jest.advanceTimersByTime(300));
  act(() => jest.advanceTimersByTime(300));
};

/** Renders the order screen with a suggestion or message from the platform. */
const start = (
  orientation: AppContentOrientation,
  type: TriggeredActionTypeForApp = 'STATUS_SUGGESTION',
  status: 'active' | 'onboarding' = 'active',
) => {
  const navigation = createNavigationContainerRef<ParamListBase>();
  const app = (
    <NavigationContainer ref={navigation}>
      <Navigator>
        <Screen name="orders" component={TriggeredActionModalsGroup} />
        <Screen name="other" component={OtherScreen} />
      </Navigator>
    </NavigationContainer>
  );
  const { store } = renderInApp(app, (dispatch) => {
    dispatch(getProviderInfosAsyncAction.success(makeProviderInfos()));
    dispatch(announcePollingResponse(makePollingAnnouncement({ providerAvailabilityStates: { 42: status } })));
    dispatch(setAppContentOrientationAction({ orientation }));
    dispatch(registerTriggerAction(trigger));
    const action_details = { type, ...details };
    dispatch(updateTriggerDetailsAction({ action_id: 71, providerId: 42, is_expired: false, action_details }));
    dispatch(executeAvailabilityTriggerAction(trigger));
  });
  passTime();
  return {
    navigation,
    rotate: (to: AppContentOrientation) =>
      act(() => void store.dispatch(setAppContentOrientationAction({ orientation: to }))),
    getAnswers: () => store.actions.filter((action) => answers.some(({ match }) => match(action))),
  };
};

const CLOSE = 'Close';
const SWIPE = 'a swipe';

const tap = (name: string) => {
  if (name === SWIPE) act(() => screen.UNSAFE_getByType(BottomSheet).props.onClose());
  else fireEvent.press(name === CLOSE ? screen.getByLabelText(name) : screen.getByText(name));
  passTime();
};

const accepted = updateProviderAvailabilityAsyncAction.request({
  providerId: 42,
  requestedAvailabilityState: 'busy',
  providerStatusTransitionToActiveAfterSeconds: 900,
  triggeredActionId: 71,
});
const declined = respondToTriggerAction({ ...trigger, actionTaken: 'declined' });

beforeEach(() => {
  jest.useFakeTimers();
  alertDialog.messages = [];
});
afterEach(() => jest.useRealTimers());

const explain = 'How does Busy mode work?';

test.each<[AppContentOrientation, string[], object]>([
  ['landscape', ['Activate', 'For 15 min'], accepted],
  ['landscape', [explain, 'Okay', 'Activate', explain, 'Okay', 'For 15 min'], accepted],
  ['landscape', ['Activate', CLOSE, 'Not now'], declined],
  ['portrait', ['Activate', CLOSE, 'Activate', 'For 15 min'], accepted],
  ['portrait', [CLOSE], declined],
  ['portrait', ['Activate', SWIPE], declined],
  ['portrait', ['Activate', explain, SWIPE], declined],
])('in %s, %j sends one answer and leaves no dialog open', (orientation, taps, answer) => {
  const { getAnswers } = start(orientation);
  for (const name of taps) tap(name);
  expect(getAnswers()).toEqual([answer]);
  expect(screen.queryByRole('button')).toBeNull();
});

test.each(['OK, got it', CLOSE, SWIPE])('a message is acknowledged with %s', (name) => {
  const { getAnswers } = start('portrait', 'MESSAGE');
  tap(name);
  expect(getAnswers()).toEqual([removeTriggerAction({ actionId: 71 })]);
  expect(screen.queryByText(texts.translated_title)).toBeNull();
});

test('taps that were meant for the orders do not close a message that has just opened', () => {
  const { getAnswers } = start('portrait', 'MESSAGE');
  const tapBeside = (pause: number) => {
    act(() => jest.advanceTimersByTime(pause));
    const backdrop = screen.getByTestId(`${$tid.components.GranularTriggerMessage.modal}.backdrop`);
    fireEvent.press(backdrop, { nativeEvent: { pageX: 100, pageY: 200 } });
    passTime();
    return getAnswers().length;
  };
  // The second one comes soon after the first, the third one after a pause.
  expect([0, 0, 1000].map(tapBeside)).toEqual([0, 0, 1]);
});

test('a status change that is not possible leads back to the suggestion', () => {
  const { getAnswers } = start('landscape', 'STATUS_SUGGESTION', 'onboarding');
  for (const name of ['Activate', 'For 15 min']) tap(name);
  expect(alertDialog.messages).toEqual(['Still in onboarding state. Please contact support to get started.']);
  screen.getByText(texts.translated_title);
  expect(getAnswers()).toEqual([]);
});

test('rotating the tablet or opening another screen does not answer the suggestion', () => {
  const { getAnswers, navigation, rotate } = start('portrait');
  tap('Activate');
  rotate('landscape');
  passTime();
  screen.getByText('For 15 min');
  act(() => navigation.navigate('other'));
  passTime();
  expect(screen.queryByText('For 15 min')).toBeNull();
  act(() => navigation.goBack());
  passTime();
  screen.getByText(texts.translated_title);
  expect(getAnswers()).toEqual([]);
});
