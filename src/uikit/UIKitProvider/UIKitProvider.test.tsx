/*
 * Renders a probe hook under the provider with a dark preference, first with Android dark mode off
 * and then on, and compares the drawn colour, the restart calls and what was written to storage.
 */
import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { mmkvStorage } from '@/foundation/storage/mmkvStorage';
import { UIKitProvider, useAndroidThemeNeedsRestartHandler, useDynamicColor } from './UIKitProvider';

const color = { dynamic: { light: 'white', dark: 'black' } };

/**
 * The restart mock is created once per call, outside the hook, so it keeps its identity between
 * renders and the handler's effect does not run again because of it.
 */
const drawDark = (enableAndroidDarkMode: boolean) => {
  const restart = jest.fn();
  const wrapper = ({ children }: PropsWithChildren) => (
    <UIKitProvider colorScheme="dark" enableAndroidDarkMode={enableAndroidDarkMode}>
      {children}
    </UIKitProvider>
  );
  const use = () => {
    useAndroidThemeNeedsRestartHandler(restart);
    return useDynamicColor(color);
  };
  return { restart, color: renderHook(use, { wrapper }).result.current };
};

it('stays light unless dark mode is enabled, and then stores the new scheme for the next start', () => {
  const stored = jest.spyOn(mmkvStorage, 'setString');
  const off = drawDark(false);
  expect(off.color).toBe('white');
  expect(off.restart).not.toHaveBeenCalled();
  expect(stored).not.toHaveBeenCalled();

  // The running scheme is read during render, while 'dark' is stored only in an effect afterwards.
  // So the colour is still white, and dark against light asks for one restart.
  const on = drawDark(true);
  expect(on.color).toBe('white');
  expect(on.restart).toHaveBeenCalledTimes(1);
  expect(stored).toHaveBeenCalledWith(expect.any(String), 'dark');
});
