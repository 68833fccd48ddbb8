import { act, render, screen } from '@testing-library/react-native';
import { useContext } from 'react';
import type { MessageDialogProps } from '@/uikit/MessageDialog/MessageDialog';
import { MessageDialogPortalContext, MessageDialogPortalProvider } from './MessageDialogPortalProvider';

const dialogs: Record<string, MessageDialogProps> = {
  first: { title: 'first', primaryButton: {} },
  second: { title: 'second', primaryButton: {} },
};

const OpenDialog = ({ name }: { name: string }) => {
  const Portal = useContext(MessageDialogPortalContext);
  return dialogs[name] ? <Portal messageDialogProps={dialogs[name]} /> : null;
};

test('the newest dialog is shown, then the one before it; the last one stays a moment, in case another one follows', () => {
  jest.useFakeTimers();
  const renderDialogs = (...names: string[]) => (
    <MessageDialogPortalProvider>
      {names.map((name) => (
        <OpenDialog key={name} name={name} />
      ))}
    </MessageDialogPortalProvider>
  );
  const shown = () => screen.queryByText('first')?.props.children ?? screen.queryByText('second')?.props.children;
  render(renderDialogs('first'));
  expect(shown()).toBe('first');
  screen.rerender(renderDialogs('first', 'second'));
  expect(shown()).toBe('second');
  screen.rerender(renderDialogs('first'));
  expect(shown()).toBe('first');
  screen.rerender(renderDialogs());
  act(() => jest.advanceTimersByTime(49));
  expect(shown()).toBe('first');
  screen.rerender(renderDialogs('second'));
  act(() => jest.advanceTimersByTime(50));
  expect(shown()).toBe('second');
  screen.rerender(renderDialogs());
  act(() => jest.advanceTimersByTime(50));
  expect(shown()).toBeUndefined();
});
