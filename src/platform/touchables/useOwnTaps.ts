import { useEffect, useId } from 'react';
import type { GestureResponderEvent } from 'react-native';
import type { TouchableProps } from './contract';

/** Where a finger that stays in its place comes down again. */
const SAME_SPOT = 40;
const PAUSE_MS = 700;

interface Spot {
  pageX: number;
  pageY: number;
}

/** Taps that follow each other on one spot. */
const run = { owner: '', pageX: 0, pageY: 0, last: Number.NEGATIVE_INFINITY };

const endRun = () => {
  run.last = Number.NEGATIVE_INFINITY;
};

/**
 * Whoever is in a hurry taps on, and the next tap meets whatever has come up under the finger meanwhile. So all taps of a
 * run are meant for what the first of them met.
 */
const isMeantFor = (control: string, { pageX, pageY }: Spot, now = performance.now()) => {
  const isSameRun = now - run.last < PAUSE_MS && Math.hypot(pageX - run.pageX, pageY - run.pageY) < SAME_SPOT;
  if (!isSameRun) Object.assign(run, { owner: control, pageX, pageY });
  run.last = now;
  return run.owner === control;
};

/** These leave everything in its place: a tap beside them is a new one. */
const STAYING = ['checkbox', 'switch'];

/** In a browser it tells of clicks in a row, too. Keys have none, and no spot. */
interface Press {
  nativeEvent?: Partial<Spot> & { pointerType?: string; detail?: number };
}

const isMeant = (control: string, { nativeEvent: { pageX, pageY, pointerType, detail } = {} }: Press) => {
  if (pageX === undefined || pageY === undefined || detail === 0) return true;
  // A mouse is aimed anew unless it is clicked twice.
  if (pointerType === 'mouse' && detail === 1) endRun();
  return isMeantFor(control, { pageX, pageY });
};

/** Lets a touchable hear only the taps that are meant for it. */
export const useOwnTaps = ({ onPress, ...props }: TouchableProps) => {
  const me = useId();
  const press = (event: Press = {}) => {
    if (!isMeant(me, event)) return;
    if (STAYING.includes(props.role ?? '')) endRun();
    onPress?.();
  };
  // A button that waits hears no press, yet it may be what the finger meets first.
  const noteTouch = ({ nativeEvent: { changedTouches } }: GestureResponderEvent) => {
    const [touch] = changedTouches;
    if (touch) isMeantFor(me, touch);
  };
  return { ...props, onPress: onPress && press, onTouchStart: props.disabled ? noteTouch : undefined };
};

const lastTouch = { pageX: Number.NaN, pageY: Number.NaN, at: Number.NEGATIVE_INFINITY };

/** For the view in which something opens that is no touchable of ours, such as a drawer with its backdrop. */
export const noteLastTouch = ({ nativeEvent: { changedTouches } }: GestureResponderEvent) => {
  const [touch] = changedTouches;
  if (touch) Object.assign(lastTouch, { pageX: touch.pageX, pageY: touch.pageY, at: performance.now() });
};

/** What closes keeps the tap that closed it, and those that follow on that spot: none is meant for what lay below. */
export const useClosingTap = (isOpen: boolean) =>
  useEffect(() => {
    if (isOpen) return () => void isMeantFor('', lastTouch, lastTouch.at);
  }, [isOpen]);
