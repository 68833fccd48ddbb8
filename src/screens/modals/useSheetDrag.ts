import { useMemo, useRef } from 'react';
import { Animated, PanResponder, type PanResponderGestureState } from 'react-native';
import type { SheetGestures } from './ModalProps';

/** How far down, as a share of the sheet, or how fast, in points a millisecond, a drag has to go to close it. */
const CLOSING_SHARE = 0.4;
const CLOSING_SPEED = 0.8;
const MAX_OVER_DRAG = 0.1;

interface Options extends SheetGestures {
  shift: Animated.Value;
  height: number;
  /** What the sheet holds is scrolled to its top, so a drag means the sheet. */
  isAtTop(): boolean;
  onClose(): void;
}

const isDragDown = ({ dx, dy }: PanResponderGestureState) => dy > 6 && dy > Math.abs(dx);

const createDrag = (latest: { current: Options }) => {
  const share = ({ dy }: PanResponderGestureState) => dy / latest.current.height;
  const settle = () => Animated.spring(latest.current.shift, { toValue: 0, useNativeDriver: true }).start();
  return PanResponder.create({
    onMoveShouldSetPanResponder: (_, gesture) =>
      latest.current.enableContentPanningGesture !== false && latest.current.isAtTop() && isDragDown(gesture),
    onPanResponderMove: (_, gesture) => {
      const { shift, enableOverDrag = true } = latest.current;
      shift.setValue(Math.max(enableOverDrag ? -MAX_OVER_DRAG : 0, share(gesture)));
    },
    onPanResponderRelease: (_, gesture) => {
      const isFarEnough = share(gesture) > CLOSING_SHARE || gesture.vy > CLOSING_SPEED;
      if (isFarEnough && latest.current.enablePanDownToClose !== false) latest.current.onClose();
      else settle();
    },
    // A mouse selects the text that it passes, and the browser would take the drag for that.
    onPanResponderTerminationRequest: () => false,
    onPanResponderTerminate: settle,
  });
};

/** Lets a finger move the sheet; one that is let go far enough down closes, any other goes back to its place. */
export const useSheetDrag = (options: Options) => {
  const latest = useRef(options);
  latest.current = options;
  return useMemo(() => createDrag(latest).panHandlers, []);
};
