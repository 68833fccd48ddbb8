import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { failFonts } from '@/platform/fonts/index.fake';
import { FontLoader } from './FontLoader';

jest.useFakeTimers();

it('draws nothing before the fonts are there; without them it raises the failure and shows the app all the same', async () => {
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
