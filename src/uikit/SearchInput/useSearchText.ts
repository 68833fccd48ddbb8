import { useEffect, useEffectEvent, useState } from 'react';
import type { SearchInputProps } from './SearchInputProps';

/** The text of a search field. It reports each change at once, and once more as a search when typing pauses. */
export function useSearchText({ value, editable = true, debounceSearchInMS = 300, ...handlers }: SearchInputProps) {
  const { onChangeText, onSearch, onClear, onCancel } = handlers;
  const [text, setText] = useState(value ?? '');
  // Before anything is drawn: a text that the caller doesn't take over is never seen.
  if (typeof value === 'string' && value !== text) setText(value);

  /** What was typed and not searched for yet. */
  const [pending, setPending] = useState<{ text: string }>();
  if (pending && !editable) setPending(undefined);
  const search = useEffectEvent((searched: string) => {
    setPending(undefined);
    onSearch?.(searched);
  });
  useEffect(() => {
    if (!pending) return;
    const timer = setTimeout(() => search(pending.text), debounceSearchInMS);
    return () => clearTimeout(timer);
  }, [pending, debounceSearchInMS]);

  const empty = () => {
    setText('');
    setPending(undefined);
  };
  return {
    text,
    change(newText: string) {
      setText(newText);
      setPending({ text: newText });
      onChangeText?.(newText);
    },
    clear() {
      empty();
      onClear?.();
    },
    cancel() {
      empty();
      onCancel?.();
    },
  };
}
