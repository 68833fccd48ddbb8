import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { clamp } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { invalid, num, record, repair } from '@/api/contract/schema';
import { BugReporterStorageKeys, bugReporterMMKVDataStorage } from '../storage';

export const ICON_SIZE = 48;
/** Minimum distance between the bubble's stored position and the edges of the safe area. */
const ICON_PADDING = 16;
const BELOW_TOP = 60;

const position = record({ x: num, y: num });

const readPosition = () => {
  const stored = repair(position, bugReporterMMKVDataStorage.getMap(BugReporterStorageKeys.BUBBLE_POSITION));
  return stored === invalid ? undefined : stored;
};

/** The bubble's last position, kept within the margins. The default is on the right, below the status bar. */
export const useBubblePosition = () => {
  const { width, height } = useWindowDimensions();
  const { top, right, bottom, left } = useSafeAreaInsets();
  const farthestX = width - right - ICON_SIZE - ICON_PADDING;
  const farthestY = height - bottom - ICON_SIZE - ICON_PADDING;
  const limit = ({ x, y }: { x: number; y: number }) => ({
    x: clamp(x, left + ICON_PADDING, farthestX),
    y: clamp(y, top + ICON_PADDING, farthestY),
  });
  // Limited again, because the device may have been rotated since.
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
