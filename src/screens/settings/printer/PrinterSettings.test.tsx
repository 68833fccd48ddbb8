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

const start = (...earlier: Action[]) => {
  const { store } = renderInApp(<PrinterSettingsLandscape />, (dispatch) => earlier.forEach(dispatch));
  return {
    ...store,
    happen: (...actions: Action[]) => act(() => actions.forEach(store.dispatch)),
    getSearches: () => store.actions.filter(request.match).length,
  };
};

const printingOn = setPrintingEnabledInSettingsAction(true);

test.each([
  [toggles.toggle, 'enabledInSettings', true],
  [toggles.automaticPrinting, 'automaticPrinting', false],
  [toggles.categoryNamePrinting, 'categoryNamePrinting', false],
  [toggles.optionPrefix, 'enableOptionPrefix', true],
] as const)('%s switches %s, and only the first one does while printing is off', (testID, setting, isOn) => {
  const { getState, happen } = start(printingOn);
  const press = (state: string) => fireEvent.press(screen.getByTestId(testID + state));
  const read = () => getState().printer[setting];

  press(isOn ? '-selected' : '');
  expect(read()).toBe(!isOn);
  happen(setPrintingEnabledInSettingsAction(false));
  press(testID === toggles.toggle ? '' : '-disabled');
  expect(read()).toBe(testID === toggles.toggle ? true : !isOn);
});

test('printers are searched for when the page opens, but not while printing is off', () => {
  expect(start().getSearches()).toBe(0);
  expect(start(printingOn).getSearches()).toBe(1);
});

const views = [discoveryContent.waiting, discoveryContent.failure, discoveryContent.printersTitle];

test.each<[string, Action[], string[]]>([
  ['a search goes on', [success([kitchen]), request()], [discoveryContent.waiting]],
  ['a search failed, whatever was found before', [success([kitchen]), failure({})], [discoveryContent.failure]],
  ['nothing was found', [success([])], [discoveryContent.failure]],
  ['printers were found', [success([kitchen])], [discoveryContent.printersTitle]],
  ['printing is off', [success([kitchen]), setPrintingEnabledInSettingsAction(false)], []],
])('what shows when %s', (_, actions, expected) => {
  start(printingOn).happen(...actions);
  expect(views.filter((id) => screen.queryByTestId(id))).toEqual(expected);
});

test('a failed search tells its reason and can be made again', () => {
  const { happen, getSearches } = start(printingOn);
  happen(failure(new Error('Missed permissions')));
  expect(screen.getByText('Missed permissions')).toBeTruthy();
  fireEvent.press(screen.getByTestId(discoveryContent.retryBtn));
  expect(getSearches()).toBe(2);
});

test('no printer shows as chosen until one is, and the heading warns as long', () => {
  const { getState, happen } = start(printingOn);
  const getShown = () => [
    StyleSheet.flatten(screen.getByTestId(discoveryContent.printersTitle).props.style).color ===
      Colors.content.dangerPrimary,
    ...[kitchen, counter].map(({ identifier }) => {
      const row = `${discoveryContent.printer}.${identifier}`;
      return screen.queryByTestId(`${row}-selected`) ? 'chosen' : screen.getByTestId(row) && 'free';
    }),
  ];
  happen(success([kitchen, counter]));
  expect(getShown()).toEqual([true, 'free', 'free']);
  fireEvent.press(screen.getByText('Counter'));
  expect(getState().printer.activePrinter).toEqual(counter);
  expect(getShown()).toEqual([false, 'free', 'chosen']);
  // A chosen printer that is out of reach prints no more than none.
  happen(success([kitchen, { ...counter, identifier: 'TCP:3' }]));
  expect(screen.queryAllByRole('radio', { checked: true })).toEqual([]);
});
