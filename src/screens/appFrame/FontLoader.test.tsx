import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { failFonts } from '@/platform/fonts/index.fake';
import { FontLoader } from './FontLoader';

jest.useFakeTimers();

it('renders nothing until the fonts are loaded; if that fails, it reports the error and shows the app anyway', async () => {
  render(
    <FontLoader>
      <Text>Orders</Text>
    </FontLoader>,
  );
  expect(screen.queryByText('Orders')).toBeNull();
  const failure = new Error('no such file');
  await act(async () => failFonts(failure));
  expect(screen.getByText('Orders')).toBeTruthy();
  expect(() => jest.runAllTimers()).toThrow(failure);
});
