import { PixelRatio } from 'react-native';

/** A length that grows with the system's font size, at most by the cap, on whole device pixels. */
export const scaleByPixelRatio = (value: number, cap = Number.MAX_VALUE): number =>
  PixelRatio.roundToNearestPixel(value * Math.min(PixelRatio.getFontScale(), cap));
