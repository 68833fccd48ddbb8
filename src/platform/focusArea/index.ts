import { createElement, useEffect } from 'react';
import { BackHandler, View } from 'react-native';
import type { FocusArea as Contract } from './contract';

export const FocusArea: Contract = ({ isOpen, takesFocus: _, onCancel, ...props }) => {
  useEffect(() => {
    if (!isOpen || !onCancel) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      onCancel();
      return true;
    });
    return () => subscription.remove();
  }, [isOpen, onCancel]);
  return createElement(View, { ...props, importantForAccessibility: isOpen ? 'auto' : 'no-hide-descendants' });
};
