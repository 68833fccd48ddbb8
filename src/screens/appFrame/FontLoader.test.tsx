import { act, render, screen } from '@testing-library/react-native';
import { useFonts } from 'expo-font';
import { Text } from 'react-native';
import { FontLoader } from './FontLoader';

jest.mock('expo-font', () => ({ useFonts: jest.fn(), loadAsync: async () => {} }));
jest.useFakeTimers();

const draw = (answer: ReturnType<typeof useFonts>) => {
  jest.mocked(useFonts).mockReturnValue(answer);
  render(
    <FontLoader>
      <Text>Orders</Text>
    </FontLoader>,
  );
};

it('draws nothing until the fonts are there', () => {
  draw([false, null]);
  expect(screen.queryByText('Orders')).toBeNull();
  draw([true, null]);
  expect(screen.getByText('Orders')).toBeTruthy();
});

it('raises a failure and still shows the app, in the system’s fonts', () => {
  const failure = new Error('no such file');
  draw([false, failure]);
  expect(screen.getByText('Orders')).toBeTruthy();
  expect(() => act(() => jest.runAllTimers())).toThrow(failure);
});
