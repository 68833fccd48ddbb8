import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactElement, useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { photoLibrary } from '@/platform/photoLibrary/index.fake';
import { BugReporterLandingView } from './BugReporterLandingView';
import { useBubblePosition } from './button/useBubblePosition';
import { categoryPlaceholders, type IssueCategoryName } from './categories';
import { BugReporterIssueView } from './form/BugReporterIssueView';
import { selectIsBugReporterStackInRoutes } from './routes';
import { BugReporterStorageKeys, bugReporterMMKVDataStorage } from './storage';

const frame = { x: 0, y: 0, width: 750, height: 1334 };
const initialMetrics = { frame, insets: { top: 0, right: 0, bottom: 0, left: 0 } };

const show = (element: ReactElement) =>
  render(<SafeAreaProvider initialMetrics={initialMetrics}>{element}</SafeAreaProvider>);

// The animations of the UI kit would continue after the test.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const openForm = (issueType?: IssueCategoryName, pictures: string[] = []) => {
  let finish = () => {};
  const send = jest.fn(
    (_: IssueCategoryName) =>
      new Promise<void>((resolve) => {
        finish = resolve;
      }),
  );
  const Host = () => {
    const [description, setDescription] = useState('');
    const [screenshotUris, setScreenshotUris] = useState(pictures);
    return (
      <BugReporterIssueView
        {...{ issueType, description, setDescription, screenshotUris, setScreenshotUris }}
        onPressClose={() => {}}
        onPressSendReport={send}
      />
    );
  };
  show(<Host />);
  return { send, finish: () => act(async () => finish()) };
};

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test.each<[IssueCategoryName | undefined, string, string | undefined]>([
  [undefined, 'Send report', 'Please add a description'],
  ['technicalUI', 'Send report', 'Please add a description'],
  ['logsForEngineers', 'Send report', undefined],
  ['forCustomerSupport', 'Go to support', undefined],
])('an empty report of the kind %s', (issueType, button, complaint) => {
  const { send } = openForm(issueType);
  press(button);
  expect(send.mock.calls).toEqual(complaint ? [] : [[issueType]]);
  expect(Boolean(screen.queryByText('Please add a description'))).toBe(Boolean(complaint));
});

test('a report is sent once, and can be edited again afterwards', async () => {
  const { send, finish } = openForm('technicalUI', ['a']);
  press('Send report');
  const field = () => screen.getByLabelText(categoryPlaceholders.technicalUI);
  fireEvent.changeText(field(), 'No bell');
  expect(screen.queryByText('Please add a description')).toBeNull();
  press('Send report');
  press('Send report');
  press('Remove');
  expect(send).toHaveBeenCalledTimes(1);
  expect([field().props.editable, screen.queryAllByLabelText('Remove').length]).toEqual([false, 1]);
  await finish();
  press('Remove');
  expect([field().props.editable, screen.queryAllByLabelText('Remove').length]).toEqual([true, 0]);
});

test('a report has at most three pictures', async () => {
  openForm('technicalUI', ['a', 'b']);
  photoLibrary.choice = undefined;
  await act(async () => press('Add a picture'));
  expect(screen.getAllByLabelText('Remove')).toHaveLength(2);
  photoLibrary.choice = 'c';
  await act(async () => press('Add a picture'));
  expect([screen.getAllByLabelText('Remove').length, screen.queryByLabelText('Add a picture')]).toEqual([3, null]);
});

test('exactly one kind of issue is always chosen', () => {
  const onContinue = jest.fn();
  show(<BugReporterLandingView onContinue={onContinue} onPressClose={() => {}} onPressHelp={() => {}} />);
  press('Continue');
  for (const _ of [1, 2]) fireEvent.press(screen.getByRole('radio', { name: 'Product feedback' }));
  press('Continue');
  expect(onContinue.mock.calls).toEqual([['technicalUI'], ['productFeedback']]);
});

test.each([
  ['nothing', undefined],
  ['invalid JSON', '{"x"'],
  ['half a position', '{"x":1}'],
  ['a position outside the window', '{"x":9999,"y":-5}'],
])('the report button is within reach with %s stored', (_, stored) => {
  if (stored) bugReporterMMKVDataStorage.setString(BugReporterStorageKeys.BUBBLE_POSITION, stored);
  const positions: { x: number; y: number }[] = [];
  const Bubble = () => {
    positions.push(useBubblePosition().bubblePosition);
    return null;
  };
  show(<Bubble />);
  const isOutside = stored?.includes('9999');
  // The window is 750 × 1334 points.
  expect(positions[0]).toEqual({ x: 750 - 64, y: isOutside ? 16 : 76 });
});

const route = (name: string, ...routes: object[]) => ({
  name,
  key: name,
  ...(routes.length > 0 && { state: { index: 0, routes } }),
});

test.each<[string, object | undefined, string | undefined, boolean]>([
  ['without a state', undefined, undefined, false],
  ['two levels down', { index: 1, routes: [route('A'), route('B', route('BugReporterStack'))] }, undefined, true],
  ['out of focus', { index: 0, routes: [route('A'), route('BugReporterStack')] }, undefined, false],
  ['under another name', { index: 0, routes: [route('Bugs')] }, 'Bugs', true],
])('finds out whether the bug reporter is focused: %s', (_, state, stackName, expected) => {
  expect(
    selectIsBugReporterStackInRoutes(state as Parameters<typeof selectIsBugReporterStackInRoutes>[0], stackName),
  ).toBe(expected);
});
