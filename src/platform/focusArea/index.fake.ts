import { createElement } from 'react';
import { View } from 'react-native';
import type { FocusArea as Contract } from './contract';

export const FocusArea: Contract = ({ isOpen, takesFocus: _, coversAll: __, onCancel: ___, ...props }) =>
  createElement(View, { ...props, 'aria-hidden': !isOpen });
