import { useMemo, useRef } from 'react';
import { Animated, PanResponder, type PanResponderGestureState } from 'react-native';
import type { SheetGestures } from './ModalProps';

/** A drag closes the sheet beyond this share of the height, or above this speed in points per millisecond. */
const CLOSING_SHARE = 0.4;
const CLOSING_SPEED = 0.8;
const MAX_OVER_DRAG = 0.1;

interface Options extends SheetGestures {
  shift: Animated.Value;
  height: number;
  /** Whether the content is scrolled to its top. Otherwise a drag scrolls the content instead of moving the sheet. */
  isAtTop(): boolean;
  onClose(): void;
}

const isDragDown = ({ dx, dy }: PanResponderGestureState) => dy > 20 && dy > Math.abs(dx);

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
    // In a browser, the mouse selects text on its way, which would otherwise end the drag.
    onPanResponderTerminationRequest: () => false,
    onPanResponderTerminate: settle,
  });
};

/** Lets staff drag the sheet. Released far enough down it closes, otherwise it springs back. */
export const useSheetDrag = (options: Options) => {
  const latest = useRef(options);
  latest.current = options;
  return useMemo(() => createDrag(latest).panHandlers, []);
};
