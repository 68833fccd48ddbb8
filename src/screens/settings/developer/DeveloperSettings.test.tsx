/*
 * Tests the developer settings page through its visible fields and buttons, inside the app's
 * store. Most tests call start, which renders the page and switches the settings on, then type or
 * press and check developerSettings, the dispatched actions or the screen. developerSettings is
 * one object shared by all tests, so its changes are reset after each.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setFlagsAction } from '@/foundation/flags/setFlagsAction';
import { navigateToHistoricOrderDetailsAsyncAction } from '@/rdx/orderHistory/actions';
import { renderInApp } from '@/screens/testing/renderInApp';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { DeveloperSettingsLandscape } from './DeveloperSettings';
import { findFlags } from './FeatureFlags';

jest.useFakeTimers();

/**
 * Flips the switch, whichever way it stands: a second call turns the settings off again.
 */
const toggle = () => fireEvent(screen.getByRole('switch', { name: 'Enable developer settings' }), 'press');

/**
 * Waits for the settings to load first, because the page shows no switch before that. The tests
 * count on the settings being off here, since the press would otherwise turn them off.
 */
const start = async () => {
  await developerSettings.loaded;
  const { store } = renderInApp(<DeveloperSettingsLandscape />);
  toggle();
  return store;
};

/**
 * Each text replaces the whole content of the field, as typing would step by step. The field is
 * looked up anew each time, so a render in between does no harm.
 */
const type = (field: string, ...texts: string[]) => {
  for (const text of texts) fireEvent.changeText(screen.getByLabelText(field), text);
};

afterEach(() => act(developerSettings.resetChanges));

const noPage = { failureType: 'failedToFindOrderPage' } as const;

const flags = { a_switch: true, group: { rate: 1, level: 2 }, rate_limit: 3 };

// The search ignores case. 'RATE' keeps group.rate and rate_limit but drops group.level, while
// 'group' matches the group's own name and so keeps both members. An empty search keeps
// everything.
test.each([
  ['', flags],
  ['RATE', { group: { rate: 1 }, rate_limit: 3 }],
  ['group', { group: flags.group }],
  ['x', {}],
])('a search for "%s" finds the names that contain it', (search, expected) => {
  expect(Object.fromEntries(findFlags(flags, search))).toEqual(expected);
});

// The intermediate texts matter: '0.' has to survive in the field, or '0.5' could not be typed. An
// emptied field stays empty although the flag becomes 0, and a text that is no number is stored as
// a string.
test.each([
  [['0', '0.', '0.5'], '0.5', 0.5],
  [['.', '.5'], '.5', 0.5],
  [[''], '', 0],
  [['off'], 'off', 'off'],
])('after typing %j, a number flag shows "%s"', async (texts, shown, value) => {
  await start();
  type('sentry_config.sample_rate', ...texts);
  expect(screen.getByLabelText('sentry_config.sample_rate').props.value).toBe(shown);
  expect(developerSettings.getFlags()).toEqual({ sentry_config: { sample_rate: value } });
});

// An order field that was never touched (undefined) sends nothing, but one that was cleared counts
// as order 0. The space in '12 ' is ignored, and a provider that is no number blocks the request.
test.each([
  [undefined, '7', []],
  ['', '7', [{ orderId: 0, providerId: 7 }]],
  ['12 ', '7', [{ orderId: 12, providerId: 7 }]],
  ['12', 'seven', []],
])('past order "%s" of provider "%s": requests %j', async (order, provider, expected) => {
  const { actions } = await start();
  type('Provider ID', provider);
  // Types '1' first, so that an empty order means a field that was filled and then cleared.
  if (order !== undefined) type('Order ID', '1', order);
  fireEvent.press(screen.getByText('Navigate to Order Details in History'));
  const { request } = navigateToHistoricOrderDetailsAsyncAction;
  expect(actions.filter(request.match).map(({ payload }) => payload)).toEqual(expected);
});

test('an error shows when this page fails to open a past order, but not when another page does', async () => {
  const { dispatch } = await start();
  const fail = () => act(() => void dispatch(navigateToHistoricOrderDetailsAsyncAction.failure(noPage)));
  const isErrorShown = () => screen.queryByText('This order could not be opened') !== null;
  // This failure comes before the page has asked for anything, so it stands for a request from
  // another page. Only the same failure after the press below may show the error.
  fail();
  expect(isErrorShown()).toBe(false);
  type('Provider ID', '7');
  type('Order ID', '12');
  fireEvent.press(screen.getByText('Navigate to Order Details in History'));
  expect(isErrorShown()).toBe(false);
  fail();
  expect(isErrorShown()).toBe(true);
});

test('the value of a secret flag is hidden', async () => {
  const { dispatch } = await start();
  act(() => void dispatch(setFlagsAction({ bugReporter: { service_desk_token: 'Basic x', title: 'Bug' } })));
  // title belongs to the same group and stays readable, which shows that hiding a token doesn't
  // hide its whole group.
  const isHidden = (key: string) => screen.getByLabelText(`bugReporter.${key}`).props.secureTextEntry === true;
  expect(['service_desk_token', 'title'].map(isHidden)).toEqual([true, false]);
});

test('a list or a record inside a group is shown, but cannot be edited', async () => {
  const { dispatch } = await start();
  act(() => void dispatch(setFlagsAction({ group: { inner: { rates: [1, 2], token: 'x' } } })));
  // The nested record appears as JSON in a single field, with the token replaced even there.
  const { value, editable } = screen.getByLabelText('group.inner').props;
  expect([value, editable]).toEqual(['{"rates":[1,2],"token":"<retracted>"}', false]);
});

test('a missing host address does not block applying that the settings are off', async () => {
  await start();
  const listener = jest.fn();
  const end = developerSettings.subscribe(listener);
  const apply = () => fireEvent.press(screen.getByText('Apply'));
  // A custom host without an address disables Apply, so the first press has no effect. Turning the
  // settings off lifts the block, though the host is still custom.
  act(() => developerSettings.setHost('custom'));
  apply();
  expect(listener).not.toHaveBeenCalledWith('applyChanges', undefined);
  toggle();
  apply();
  expect(listener).toHaveBeenLastCalledWith('applyChanges', undefined);
  // Unsubscribes before the reset in afterEach, so the listener doesn't outlive its test.
  end();
});
