import { createElement } from 'react';
import { View } from 'react-native';
import type { LottiePlayer as Player } from './contract';

/** Tests find the player by its test id, and read its props. */
export const LottiePlayer: Player = ({ ref: _, ...props }) => createElement(View, { ...props, testID: 'lottie' });
