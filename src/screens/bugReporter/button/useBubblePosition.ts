import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { clamp } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { mend, num, record, unusable } from '@/api/contract/schema';
import { BugReporterStorageKeys, bugReporterMMKVDataStorage } from '../storage';

export const ICON_SIZE = 48;
/** Between the bubble's remembered place and the safe area. */
const ICON_PADDING = 16;
const BELOW_TOP = 60;

const position = record({ x: num, y: num });

const readPosition = () => {
  const stored = mend(position, bugReporterMMKVDataStorage.getMap(BugReporterStorageKeys.BUBBLE_POSITION));
  return stored === unusable ? undefined : stored;
};

/** Where the bubble stood last, within the margins; at first below the status bar on the right. */
export const useBubblePosition = () => {
  const { width, height } = useWindowDimensions();
  const { top, right, bottom, left } = useSafeAreaInsets();
  const farthestX = width - right - ICON_SIZE - ICON_PADDING;
  const farthestY = height - bottom - ICON_SIZE - ICON_PADDING;
  const limit = ({ x, y }: { x: number; y: number }) => ({
    x: clamp(x, left + ICON_PADDING, farthestX),
    y: clamp(y, top + ICON_PADDING, farthestY),
  });
  // Limited anew: the device may have been turned since.
  const [bubblePosition, setBubblePosition] = useState(() =>
    limit(readPosition() ?? { x: farthestX, y: top + ICON_PADDING + BELOW_TOP }),
  );
  const saveBubblePosition = (position: { x: number; y: number }) => {
    const clamped = limit(position);
    bugReporterMMKVDataStorage.setMap(BugReporterStorageKeys.BUBBLE_POSITION, clamped);
    setBubblePosition(clamped);
  };
  return { bubblePosition, saveBubblePosition };
};
