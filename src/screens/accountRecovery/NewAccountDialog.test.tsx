import { act, fireEvent, screen } from '@testing-library/react-native';
import { clipboard } from '@/platform/clipboard/index.fake';
import { generateAccountAsyncAction } from '@/rdx/accountRecovery/slice';
import { iconGlyphs } from '@/uikit/tokens/iconGlyphs';
import { renderInApp } from '../testing/renderInApp';
import { NewAccountDialog } from './NewAccountDialog';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const countIcons = () =>
  (['copy', 'checkmark'] as const).map((name) => {
    const glyph = String.fromCodePoint(iconGlyphs[name]);
    return screen.queryAllByText(glyph, { includeHiddenElements: true }).length;
  });

test.each([
  ['turns into a check mark for a moment', 'Hot-Soups-7', [1, 1]],
  ['does not change if copying fails', null, [2, 0]],
])('the button that copies the password %s', async (_, copied, icons) => {
  Object.assign(clipboard, { isRefused: copied === null, text: null });
  renderInApp(<NewAccountDialog />, (dispatch) =>
    dispatch(generateAccountAsyncAction.success({ username: 'kitchen', password: 'Hot-Soups-7' })),
  );
  const copyPassword = screen.getAllByRole('button', { name: 'Copy' }).at(-1) ?? screen.root;
  await act(async () => void fireEvent.press(copyPassword));
  expect(clipboard.text).toBe(copied);
  expect(countIcons()).toEqual(icons);
  act(() => jest.advanceTimersByTime(500));
  expect(countIcons()).toEqual([2, 0]);
});
