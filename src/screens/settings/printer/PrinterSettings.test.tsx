/*
 * Drives the landscape printer page from the outside. start renders it with some actions already
 * dispatched; a test then presses toggles, rows or buttons, or plays the outcome of a search by
 * hand, and reads the screen, the printer state or the recorded actions. The page decides at mount
 * whether to search, so tests that count searches turn printing on through start, not afterwards.
 */
import type { Action } from '@reduxjs/toolkit';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import type { PrinterInfo } from '@/printing/types';
import { setPrintingEnabledInSettingsAction, startPrintersDiscoveryAsyncAction } from '@/rdx/printer/slice';
import { renderInApp } from '@/screens/testing/renderInApp';
import { Colors } from '@/uikit/tokens/Colors';
import { PrinterSettingsLandscape } from './PrinterSettings';

jest.useFakeTimers();

const { request, success, failure } = startPrintersDiscoveryAsyncAction;
const { discoveryContent, ...toggles } = $tid.screens.PrinterScreen;

const kitchen: PrinterInfo = { name: 'Kitchen', identifier: 'TCP:1', type: 'Epson' };
const counter: PrinterInfo = { name: 'Counter', identifier: 'TCP:2', type: 'Epson' };

/**
 * The earlier actions have to be in the store before the page mounts, because the search at mount
 * depends on them.
 */
const start = (...earlier: Action[]) => {
  const { store } = renderInApp(<PrinterSettingsLandscape />, (dispatch) => earlier.forEach(dispatch));
  return {
    ...store,
    // One act around the whole batch, so the screen is up to date before the next query.
    dispatchAll: (...actions: Action[]) => act(() => actions.forEach(store.dispatch)),
    getSearches: () => store.actions.filter(request.match).length,
  };
};

const printingOn = setPrintingEnabledInSettingsAction(true);

// Test id, field of the printer state, and its value before the first press.
test.each([
  [toggles.toggle, 'enabledInSettings', true],
  [toggles.automaticPrinting, 'automaticPrinting', false],
  [toggles.categoryNamePrinting, 'categoryNamePrinting', false],
  [toggles.optionPrefix, 'enableOptionPrefix', true],
] as const)('%s switches %s; while printing is off, only the toggle for printing works', (testID, setting, isOn) => {
  const { getState, dispatchAll } = start(printingOn);
  // The suffix is the state the toggle must be in: '-selected' for on, '-disabled', or none for
  // off. In another state the lookup throws.
  const press = (state: string) => fireEvent.press(screen.getByTestId(testID + state));
  const read = () => getState().printer[setting];

  press(isOn ? '-selected' : '');
  expect(read()).toBe(!isOn);
  dispatchAll(setPrintingEnabledInSettingsAction(false));
  // automaticPrinting goes from false to true, then stays true under '-disabled'. The toggle for
  // printing goes from true to false, then back to true.
  press(testID === toggles.toggle ? '' : '-disabled');
  expect(read()).toBe(testID === toggles.toggle ? true : !isOn);
});

test('printers are searched for when the page opens, but not while printing is off', () => {
  expect(start().getSearches()).toBe(0);
  expect(start(printingOn).getSearches()).toBe(1);
});

/**
 * filter keeps this order, and comparing whole lists also proves that the other views are absent.
 */
const views = [discoveryContent.waiting, discoveryContent.failure, discoveryContent.printersTitle];

// The last action of a row decides: a new request hides the kitchen printer found before it.
test.each<[string, Action[], string[]]>([
  ['a search is in progress', [success([kitchen]), request()], [discoveryContent.waiting]],
  ['a search failed, whatever was found before', [success([kitchen]), failure({})], [discoveryContent.failure]],
  ['nothing was found', [success([])], [discoveryContent.failure]],
  ['printers were found', [success([kitchen])], [discoveryContent.printersTitle]],
  ['printing is off', [success([kitchen]), setPrintingEnabledInSettingsAction(false)], []],
])('what shows when %s', (_, actions, expected) => {
  start(printingOn).dispatchAll(...actions);
  expect(views.filter((id) => screen.queryByTestId(id))).toEqual(expected);
});

test('a failed search shows its reason and can be retried', () => {
  const { dispatchAll, getSearches } = start(printingOn);
  dispatchAll(failure(new Error('Missed permissions')));
  expect(screen.getByText('Missed permissions')).toBeTruthy();
  fireEvent.press(screen.getByTestId(discoveryContent.retryBtn));
  // One search at mount and one from the retry.
  expect(getSearches()).toBe(2);
});

test('until a printer is chosen none is marked, and the heading is a warning', () => {
  const { getState, dispatchAll } = start(printingOn);
  const getShown = () => [
    StyleSheet.flatten(screen.getByTestId(discoveryContent.printersTitle).props.style).color ===
      Colors.content.dangerPrimary,
    ...[kitchen, counter].map(({ identifier }) => {
      const row = `${discoveryContent.printer}.${identifier}`;
      // getByTestId throws when the row is missing under both ids, so 'free' also proves that the
      // printer is listed.
      return screen.queryByTestId(`${row}-selected`) ? 'chosen' : screen.getByTestId(row) && 'free';
    }),
  ];
  dispatchAll(success([kitchen, counter]));
  expect(getShown()).toEqual([true, 'free', 'free']);
  fireEvent.press(screen.getByText('Counter'));
  expect(getState().printer.activePrinter).toEqual(counter);
  expect(getShown()).toEqual([false, 'free', 'chosen']);
  // The chosen printer wasn't found this time, so none is marked.
  dispatchAll(success([kitchen, { ...counter, identifier: 'TCP:3' }]));
  // Counter is back under its old name but as TCP:3, while the chosen one is TCP:2: an equal name
  // isn't enough.
  expect(screen.queryAllByRole('radio', { checked: true })).toEqual([]);
});
