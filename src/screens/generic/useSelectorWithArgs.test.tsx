import { act, fireEvent, screen } from '@testing-library/react-native';
import { useReducer } from 'react';
import { Text } from 'react-native';
import type { RootState } from '@/rdx/allReducers';
import { renderInApp } from '@/screens/testing/renderInApp';
import { useSelectorWithArgs } from './useSelectorWithArgs';

test('a rerender only calls the selector if an argument has changed', () => {
  const read = jest.fn((_: RootState, id: number) => `order ${id}`);
  const Reader = () => {
    const [count, render] = useReducer((value: number) => value + 1, 0);
    return <Text onPress={render}>{useSelectorWithArgs(read, Math.floor(count / 2))}</Text>;
  };
  renderInApp(<Reader />);
  read.mockClear();
  act(() => void fireEvent.press(screen.getByText('order 0')));
  expect(read).not.toHaveBeenCalled();
  act(() => void fireEvent.press(screen.getByText('order 0')));
  expect(read).toHaveBeenCalled();
  screen.getByText('order 1');
});
