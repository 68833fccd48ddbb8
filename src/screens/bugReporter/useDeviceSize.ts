/*
 * Tells whether the window is at most 700 high, and renders the caller again when the window's
 * size changes.
 */
import { useWindowDimensions } from 'react-native';

const SMALL_HEIGHT = 700;

export const useDeviceSize = () => ({ isSmallDevice: useWindowDimensions().height <= SMALL_HEIGHT });
