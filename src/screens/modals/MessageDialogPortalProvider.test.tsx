import { act, render, screen } from '@testing-library/react-native';
import { useContext } from 'react';
import type { MessageDialogProps } from '@/uikit/MessageDialog/MessageDialog';
import { MessageDialogPortalContext, MessageDialogPortalProvider } from './MessageDialogPortalProvider';

const dialogs: Record<string, MessageDialogProps> = {
  first: { title: 'first', primaryButton: {} },
  second: { title: 'second', primaryButton: {} },
};

const Ask = ({ name }: { name: string }) => {
  const Portal = useContext(MessageDialogPortalContext);
  return dialogs[name] ? <Portal messageDialogProps={dialogs[name]} /> : null;
};

test('the newest dialog shows, then the one before it; the last one stays until nothing follows it', () => {
  jest.useFakeTimers();
  const draw = (...names: string[]) => (
    <MessageDialogPortalProvider>
      {names.map((name) => (
        <Ask key={name} name={name} />
      ))}
    </MessageDialogPortalProvider>
  );
  const shown = () => screen.queryByText('first')?.props.children ?? screen.queryByText('second')?.props.children;
  render(draw('first'));
  expect(shown()).toBe('first');
  screen.rerender(draw('first', 'second'));
  expect(shown()).toBe('second');
  screen.rerender(draw('first'));
  expect(shown()).toBe('first');
  screen.rerender(draw());
  act(() => jest.advanceTimersByTime(49));
  expect(shown()).toBe('first');
  screen.rerender(draw('second'));
  act(() => jest.advanceTimersByTime(50));
  expect(shown()).toBe('second');
  screen.rerender(draw());
  act(() => jest.advanceTimersByTime(50));
  expect(shown()).toBeUndefined();
});
