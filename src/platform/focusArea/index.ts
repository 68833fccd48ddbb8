import { createElement, useEffect, useRef } from 'react';
import { BackHandler, View } from 'react-native';
import type { FocusArea as Contract } from './contract';

export const FocusArea: Contract = ({ isOpen, takesFocus: _, coversAll: __, onCancel, ...props }) => {
  const latestOnCancel = useRef(onCancel);
  latestOnCancel.current = onCancel;
  useEffect(() => {
    if (!isOpen) return;
    // The last subscription is called first, so a new `onCancel` must not subscribe again: another area may cover this one by now.
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      latestOnCancel.current?.();
      return latestOnCancel.current !== undefined;
    });
    return () => subscription.remove();
  }, [isOpen]);
  return createElement(View, { ...props, importantForAccessibility: isOpen ? 'auto' : 'no-hide-descendants' });
};
