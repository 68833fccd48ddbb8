import { createElement } from 'react';
import { View } from 'react-native';
import type { SpinningRing as Contract } from './contract';

export const SpinningRing: Contract = () => createElement(View);
