import { createElement, useEffect, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { FocusArea as Contract } from './contract';

const giveFocusTo = (element: Element | null) => {
  // The browser would scroll to what is still sliding in, and move the page with it.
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

  // Later than every layout effect: by now the area that held the focus is open again.
  useEffect(() => {
    if (!isOpen || !takesFocus || !ref.current) return;
    // The first control that the keyboard reaches is marked, not the area as a whole.
    ref.current.style.outline = 'none';
    giveFocusTo(ref.current);
    return () => giveFocusTo(opener.current);
  }, [isOpen, takesFocus]);

  useEffect(() => {
    const area = ref.current;
    if (!isOpen || !onCancel || !area) return;
    const cancelOnEscape = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return;
      // What lies below stays open.
      event.stopPropagation();
      onCancel();
    };
    area.addEventListener('keyup', cancelOnEscape);
    return () => area.removeEventListener('keyup', cancelOnEscape);
  }, [isOpen, onCancel]);

  return createElement(View, { ...props, ref, ...(takesFocus && { tabIndex: -1 as const }) });
};
