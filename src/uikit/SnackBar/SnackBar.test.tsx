/*
 * Renders the snack bar under fake timers and checks when its content is mounted and removed,
 * whether it takes touches and in which order its buttons come.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SnackBar, type SnackBarProps } from './SnackBar';

jest.useFakeTimers();

const onButtonPress = jest.fn();
/**
 * The test's props are spread last, so they override these defaults.
 */
const draw = (props: SnackBarProps) => (
  <SnackBar message="Handed over" buttonText="Undo" onButtonPress={onButtonPress} {...props} />
);
/**
 * `act` applies the state updates that the timers cause, such as the removal of the content after
 * the fade.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

describe('SnackBar', () => {
  it('has no content when it is first rendered hidden', () => {
    render(draw({ visible: false }));
    expect(screen.queryByText('Undo')).toBeNull();
    // The wait shows that content doesn't turn up later either, once any animation has had time to
    // finish.
    pass(1000);
    expect(screen.queryByText('Undo')).toBeNull();
  });

  it('keeps its content until it has faded out, and shows it again at once', () => {
    render(draw({}));
    fireEvent.press(screen.getByRole('button', { name: 'Undo' }));
    expect(onButtonPress).toHaveBeenCalledTimes(1);

    screen.rerender(draw({ visible: false }));
    // Halfway through the 200 ms the text must still be there.
    pass(100);
    expect(screen.getByText('Handed over')).toBeTruthy();
    pass(100);
    pass(1);
    expect(screen.queryByText('Handed over')).toBeNull();
    expect(screen.queryByText('Undo')).toBeNull();

    screen.rerender(draw({ visible: true }));
    expect(screen.getByText('Undo')).toBeTruthy();
  });

  it('ignores touches while it is hidden', () => {
    render(draw({ visible: false }));
    expect(screen.root).toHaveStyle({ pointerEvents: 'none' });
  });

  it('puts a second button before the first', () => {
    render(draw({ secondaryButtonText: 'Details' }));
    expect(screen.getAllByRole('button').map((button) => button.findByType('Text' as never).props.children)).toEqual([
      'Details',
      'Undo',
    ]);
  });
});
