import { createElement } from 'react';
import { View } from 'react-native';
import type { LottiePlayer as Player } from './contract';

/** Tests find the player by its test id and read from its properties what it was given to play. */
export const LottiePlayer: Player = ({ ref: _, ...props }) => createElement(View, { ...props, testID: 'lottie' });
