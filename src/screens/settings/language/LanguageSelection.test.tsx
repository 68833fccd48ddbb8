/*
 * Renders the landscape language page in the app with a store and plays the outcomes of its
 * requests by dispatching the success and failure actions itself. Each test then checks what the
 * user sees, reduced to a spinner, a complaint or the list, and two of them also check the
 * requests that the page dispatched.
 */
import type { Action } from '@reduxjs/toolkit';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { fetchLocalesAsyncAction, setAppLocaleAsyncAction } from '@/rdx/locales/slice';
import { getProviderProfileAsyncAction, setProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { renderInApp } from '@/screens/testing/renderInApp';
import { LanguageSelectionLandscape } from './LanguageSelection';

const profile = { city_id: 1, username: 'cafe', locale: 'en-US', price_format_setting: null };
/**
 * One tag is listed twice on purpose. The page keeps the last name for a tag, so "Eesti" is the
 * row that the tests can press.
 */
const locales = [
  { locale: 'en-US', name: 'English' },
  { locale: 'et-EE', name: 'Estonian' },
  { locale: 'et-EE', name: 'Eesti' },
];

const appLocale = { appLocale: 'et-EE' };
const reload = getProviderProfileAsyncAction.request({ isAutomaticFetch: false });

const start = () => {
  const { store } = renderInApp(<LanguageSelectionLandscape />);
  // One act around all actions lets React apply the updates before the next check.
  const dispatchAll = (...actions: Action[]) => act(() => actions.forEach(store.dispatch));
  // Ends the loading that the page starts on mount. Without it the spinner would cover the list
  // from the beginning.
  dispatchAll(fetchLocalesAsyncAction.success({ locales }));
  return { ...store, dispatchAll };
};

const getShown = () => {
  // The spinner is looked for first, because the page stays mounted below it and may already hold
  // the complaint. "list" is merely the remaining case.
  if (screen.queryByTestId($tid.components.OverlaySpinner.view)) return 'spinner';
  return screen.queryByText(/Couldn't save/) ? 'complaint' : 'list';
};

test.each<[string, Action[], 'list' | 'complaint']>([
  ['both are saved', [setAppLocaleAsyncAction.success(appLocale), setProviderProfileAsyncAction.success()], 'list'],
  [
    'saving to the account fails',
    [setAppLocaleAsyncAction.success(appLocale), setProviderProfileAsyncAction.failure({})],
    'complaint',
  ],
  [
    'saving on the device fails',
    [setAppLocaleAsyncAction.failure({}), setProviderProfileAsyncAction.success()],
    'complaint',
  ],
])('a spinner shows after a language is chosen until %s', (_, outcome, expected) => {
  const { dispatchAll, actions } = start();
  fireEvent.press(screen.getByText('Eesti'));
  expect(actions.slice(-2)).toEqual([
    setAppLocaleAsyncAction.request(appLocale),
    setProviderProfileAsyncAction.request({ locale: 'et-EE' }),
  ]);
  // The spinner is expected before each action, so the first outcome alone, even a failure, must
  // not remove it.
  for (const action of outcome) {
    expect(getShown()).toBe('spinner');
    dispatchAll(action);
  }
  expect(getShown()).toBe(expected);
  // The chosen row stays marked in all three cases, also when a save has failed.
  expect(screen.getByTestId('locale-et-EE-selected')).toBeTruthy();
});

// The profile fixture has en-US while et-EE was chosen, so the first case shows that the wait ends
// with the reload and not with a matching language.
test.each<[string, Action]>([
  [
    'succeeds with another language than the chosen one',
    getProviderProfileAsyncAction.success(profile, { isAutomaticFetch: false }),
  ],
  ['fails', getProviderProfileAsyncAction.failure({})],
])('the spinner disappears when the reload of the account %s', (_, end) => {
  const { dispatchAll } = start();
  fireEvent.press(screen.getByText('Eesti'));
  dispatchAll(setAppLocaleAsyncAction.success(appLocale), setProviderProfileAsyncAction.success(), reload);
  expect(getShown()).toBe('spinner');
  dispatchAll(end);
  expect(getShown()).toBe('list');
});

test('a failed request for the languages can be retried', () => {
  const { dispatchAll, actions } = start();
  dispatchAll(fetchLocalesAsyncAction.failure({}));
  fireEvent.press(screen.getByText('Retry'));
  // One request comes from mounting the page and one from the retry.
  expect(actions.filter(fetchLocalesAsyncAction.request.match)).toHaveLength(2);
  expect(getShown()).toBe('spinner');
});
