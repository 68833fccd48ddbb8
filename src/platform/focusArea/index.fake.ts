import { createElement } from 'react';
import { View } from 'react-native';
import type { FocusArea as Contract } from './contract';

export const FocusArea: Contract = ({ isOpen, takesFocus: _, onCancel: __, ...props }) =>
  createElement(View, { ...props, 'aria-hidden': !isOpen });
