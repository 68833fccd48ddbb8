import { render, screen } from '@testing-library/react-native';
import { GenericRowWithToggle } from './GenericRowWithToggle';

const label = $tk.screens.Profile.user;

test('while a value is being saved nothing in its row can be switched', () => {
  const { rerender } = render(<GenericRowWithToggle intlId={label} toggleValue isDisabled testID="sound" />);
  expect(screen.getByRole('switch', { checked: true, disabled: true, name: 'User' }).props.testID).toBe(
    'sound-disabled',
  );
  rerender(<GenericRowWithToggle intlId={label} toggleValue isLoading testID="sound" />);
  expect(screen.queryByRole('switch')).toBeNull();
  expect(screen.getByRole('progressbar')).toBeTruthy();
});
