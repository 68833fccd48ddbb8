import { createElement, useEffect, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { FocusArea as Contract } from './contract';

const giveFocusTo = (element: Element | null) => {
  // Otherwise the browser scrolls to elements that are still sliding in, and moves the whole page.
  if (element instanceof HTMLElement) element.focus({ preventScroll: true });
};

/** What staff see, if a dialog or an area covers everything else. Later ones cover earlier ones. */
const findTopmost = () => [...document.querySelectorAll('[aria-modal=true]')].at(-1);

export const FocusArea: Contract = ({ isOpen, takesFocus = false, coversAll = false, onCancel, ...props }) => {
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
    if (!isOpen || !coversAll || !area) return;
    // What closes returns the focus to what had it before, even if that is covered by now.
    const keepAway = (event: Event) => {
      if (findTopmost() !== area || area.contains(event.target as Element)) return;
      event.stopPropagation();
      // An alert below this one has closed, and wants to return the focus. This one does that when it closes.
      if (!opener.current?.isConnected) opener.current = event.target as Element;
      giveFocusTo(area);
    };
    // A web page in a frame, such as that of the support, keeps its keys to itself. So it must not get the focus either.
    const events = ['keydown', 'focusin'];
    for (const type of events) document.addEventListener(type, keepAway, true);
    return () => {
      for (const type of events) document.removeEventListener(type, keepAway, true);
    };
  }, [isOpen, coversAll]);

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

  const marks = { ...(takesFocus && { tabIndex: -1 as const }), ...(coversAll && { 'aria-modal': true }) };
  return createElement(View, { ...props, ...marks, ref });
};
