import { createElement, useEffect, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { FocusArea as Contract } from './contract';

const giveFocusTo = (element: Element | null) => {
  // Otherwise the browser scrolls to elements that are still sliding in, and moves the whole page.
  if (element instanceof HTMLElement) element.focus({ preventScroll: true });
};

export const FocusArea: Contract = ({ isOpen, takesFocus = false, onCancel, ...props }) => {
  const ref = useRef<View & HTMLElement>(null);
  const opener = useRef<Element>(null);

  useLayoutEffect(() => {
    if (!ref.current) return;
    if (isOpen) opener.current = document.activeElement;
    ref.current.inert = !isOpen;
  }, [isOpen]);

  // Runs after all layout effects, so that the area that had the focus before is already open again.
  useEffect(() => {
    if (!isOpen || !takesFocus || !ref.current) return;
    // Only controls get a focus ring, not the whole area.
    ref.current.style.outline = 'none';
    giveFocusTo(ref.current);
    return () => giveFocusTo(opener.current);
  }, [isOpen, takesFocus]);

  useEffect(() => {
    const area = ref.current;
    if (!isOpen || !onCancel || !area) return;
    const cancelOnEscape = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return;
      // Otherwise an area below this one would close, too.
      event.stopPropagation();
      onCancel();
    };
    area.addEventListener('keyup', cancelOnEscape);
    return () => area.removeEventListener('keyup', cancelOnEscape);
  }, [isOpen, onCancel]);

  return createElement(View, { ...props, ref, ...(takesFocus && { tabIndex: -1 as const }) });
};
