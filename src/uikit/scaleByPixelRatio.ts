import { PixelRatio } from 'react-native';

/** Scales a length with the system's font size, at most by the factor `cap`, and rounds it to whole device pixels. */
export const scaleByPixelRatio = (value: number, cap = Number.MAX_VALUE): number =>
  PixelRatio.roundToNearestPixel(value * Math.min(PixelRatio.getFontScale(), cap));
