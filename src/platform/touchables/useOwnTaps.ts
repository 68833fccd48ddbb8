import { useEffect, useId } from 'react';
import type { TouchableProps } from './contract';

/** Taps that are closer together than this are on the same spot. */
const SPOT_SIZE = 40;
const LOCK_MS = 700;

const createLock = (pageX = 0, pageY = 0) => ({ pageX, pageY, owner: '', since: 0, isUntilPause: false });

/**
 * Staff tap quickly and repeatedly, so a tap can hit a button that appeared under the finger a moment ago. Therefore the
 * control that reacts to a tap locks this spot for all others: for 0.7 s after the result became visible or, after a command
 * like "Accept", until there was no tap for 0.7 s.
 */
let lock = createLock();

interface Spot {
  pageX?: number;
  pageY?: number;
}

/** Only browsers send `pointerType` and `detail`, the number of quick clicks in a row. */
interface Tap {
  timeStamp?: number;
  nativeEvent?: Spot & { changedTouches?: Spot[]; pointerType?: string; detail?: number };
}

/** Touchables call this themselves. Views need it where a tap can close something else, such as a drawer. */
export const noteTap = ({ timeStamp = performance.now(), nativeEvent = {} }: Tap) => {
  const { pageX = 0, pageY = 0 } = nativeEvent.changedTouches?.[0] ?? nativeEvent;
  const isSameSpot = Math.hypot(pageX - lock.pageX, pageY - lock.pageY) < SPOT_SIZE;
  const isLocked = isSameSpot && timeStamp - lock.since < LOCK_MS;
  if (!isLocked) lock = createLock(pageX, pageY);
  else if (lock.isUntilPause) lock.since = Math.max(lock.since, timeStamp);
};

/** Returns false when another control has locked the spot. */
const lockFor = (control: string) => {
  if (lock.owner && lock.owner !== control) return false;
  lock.owner = control;
  lock.since = Number.POSITIVE_INFINITY;
  // The result becomes visible with the next frame. On slow tablets that can take longer than a second.
  requestAnimationFrame(() => {
    lock.since = performance.now();
  });
  return true;
};

/** For commands, which leave staff nothing more to do at this spot. */
export const keepLockUntilPause = () => {
  lock.isUntilPause = true;
};

/** A tap beside an open drawer closes it. The next quick tap must not reach what was behind the drawer. */
export const useClosingTap = (isOpen: boolean) =>
  useEffect(() => {
    if (isOpen) return () => void lockFor('drawer');
  }, [isOpen]);

/** Only fingers and double clicks hit a button by accident: not the keyboard, a screen reader or single clicks. */
const isDeliberate = ({ nativeEvent: { pageX, pointerType, detail } = {} }: Tap) =>
  pageX === undefined || detail === 0 || (pointerType === 'mouse' && detail === 1);

/**
 * Checkboxes and switches lock nothing, because the layout stays as it is. Radio buttons share their lock, because a quick tap on
 * the next row corrects the choice.
 */
const ownersByRole: Partial<Record<string, string>> = { checkbox: '', switch: '', radio: 'radio' };

/** Makes a touchable ignore quick taps that were meant for what was at the same spot before. */
export const useOwnTaps = ({ onPress, ...props }: TouchableProps) => {
  const id = useId();
  const { role = '', disabled } = props;
  const owner = ownersByRole[role] ?? id;
  const press = (tap: Tap = {}) => {
    if (isDeliberate(tap)) lock = createLock();
    noteTap(tap);
    if (lockFor(owner)) onPress?.();
  };
  // Staff tap on a disabled button to get what it offers, and not what may appear in its place.
  const touchDisabled = (tap: Tap) => {
    noteTap(tap);
    if (lockFor(owner)) keepLockUntilPause();
  };
  return { ...props, onPress: onPress && press, onTouchStart: disabled ? touchDisabled : undefined };
};
