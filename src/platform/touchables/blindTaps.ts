import { useCallback, useId, useLayoutEffect, useRef } from 'react';
import type { TouchableProps } from './contract';

// Staff tap quickly and repeatedly, so a tap can hit something that they haven't seen yet: "Accept", where an alert was a moment
// ago. They look at the screen before they start to tap, not in between. So a tap is blind, and ignored,
// - if what it hits had not been visible for 0.7 s when staff started to tap, or for 0.35 s if they opened it themselves,
// - unless they go on tapping until it has been visible for 1.5 s.

/** Taps that are closer together belong to the same series. */
const PAUSE_MS = 700;
/** Nobody sees something new and reacts to it in less time. */
const REACTION_MS = 700;
/** The same for what staff expect, because they have opened it themselves. */
const EXPECTED_REACTION_MS = 350;
/** Whoever is still tapping after this time means what is there now. */
const PATIENCE_MS = 1500;
/** Taps that are closer together than this are on the same spot. */
const SPOT_SIZE = 40;

interface Spot {
  pageX?: number;
  pageY?: number;
}

/** Only browsers send `pointerType` and `detail`, the number of quick clicks in a row. */
interface Tap {
  timeStamp?: number;
  nativeEvent?: Spot & { changedTouches?: Spot[]; pointerType?: string; detail?: number };
}

/** The last taps without a pause between them, and where the last one was. */
const series = {
  startedAt: 0,
  lastTapAt: Number.NEGATIVE_INFINITY,
  isFingerDown: false,
  isByFinger: false,
  pageX: 0,
  pageY: 0,
};

/** Only fingers and double clicks hit something by accident: not the keyboard, a screen reader or single clicks. */
const checkIsByFinger = ({ changedTouches, pageX, pointerType, detail }: NonNullable<Tap['nativeEvent']>) =>
  !!changedTouches || (pageX !== undefined && detail !== 0 && !(pointerType === 'mouse' && detail === 1));

/** Touchables call this when they are pressed. The root view calls it for each finger that comes down. */
export const noteTap = ({ timeStamp = performance.now(), nativeEvent = {} }: Tap, isPress = false) => {
  const { pageX = 0, pageY = 0 } = nativeEvent.changedTouches?.[0] ?? nativeEvent;
  // The press comes when the finger is lifted, but staff chose what to tap before it came down.
  const tapAt = isPress && series.isFingerDown ? series.lastTapAt : timeStamp;
  const startedAt = tapAt - series.lastTapAt < PAUSE_MS ? series.startedAt : tapAt;
  const isByFinger = checkIsByFinger(nativeEvent);
  Object.assign(series, { startedAt, lastTapAt: tapAt, isFingerDown: !isPress, isByFinger, pageX, pageY });
};

/** A change of the screen. */
interface Change {
  /** Infinity until then. */
  visibleAt: number;
  reactionMs: number;
}

const startChange = (reactionMs = REACTION_MS): Change => {
  const change = { visibleAt: Number.POSITIVE_INFINITY, reactionMs };
  // It is visible once the next frame has been drawn. On slow tablets that can take longer than a second.
  requestAnimationFrame(() =>
    setTimeout(() => {
      change.visibleAt = performance.now();
    }),
  );
  return change;
};

/** True if staff can't have seen the change before they started to tap. */
const isUnseen = ({ visibleAt, reactionMs }: Change) => series.isByFinger && series.startedAt - visibleAt < reactionMs;

/** The same, until staff have tapped on for long. */
const isNew = (change: Change) => isUnseen(change) && series.lastTapAt - change.visibleAt < PATIENCE_MS;

const longAgo: Change = { visibleAt: Number.NEGATIVE_INFINITY, reactionMs: 0 };

/** When something that covered the whole screen closed. */
let lastUncovering = longAgo;
/** The last press changed the screen, perhaps under the finger. Only the pressed control still reacts there to every tap. */
let lastPress = { change: longAgo, control: '', pageX: 0, pageY: 0 };

const notePress = (control: string) => {
  const { pageX, pageY } = series;
  lastPress = { change: startChange(EXPECTED_REACTION_MS), control, pageX, pageY };
};

/** Returns true if the last tap was meant for this control. */
const claimTap = (control: string) => {
  const isSameSpot = Math.hypot(series.pageX - lastPress.pageX, series.pageY - lastPress.pageY) < SPOT_SIZE;
  const isOnChangedSpot = isSameSpot && control !== lastPress.control && isNew(lastPress.change);
  if (isOnChangedSpot || isNew(lastUncovering)) return false;
  if (control) notePress(control);
  return true;
};

/**
 * A tap beside an open drawer closes it. The next quick taps must not reach what was behind the drawer. What covers the whole
 * screen may close by itself, while staff are tapping anywhere on it.
 */
export const useIgnoreTapsAfterClosing = (isOpen: boolean, coversScreen = false) =>
  // A plain effect could come after a tap that a busy app has kept waiting.
  useLayoutEffect(() => {
    if (!isOpen) return;
    return () => {
      if (!coversScreen) return notePress('drawer');
      // Until the next frame, all changes are results of the last press.
      const isExpected = lastPress.change.visibleAt === Number.POSITIVE_INFINITY;
      lastUncovering = isExpected ? startChange(EXPECTED_REACTION_MS) : startChange();
    };
  }, [isOpen, coversScreen]);

/**
 * For a control that changes by itself, such as the button for an order's next step. The returned function tells whether the
 * last tap was blind. Here, tapping on for long doesn't help. While the control is disabled, it offers nothing (undefined).
 */
export const useIsTapBlind = (offer?: string) => {
  const latest = useRef<{ offer?: string; change?: Change }>({ offer });
  useLayoutEffect(() => {
    if (offer !== undefined && latest.current.offer !== offer) latest.current = { offer, change: startChange() };
  }, [offer]);
  return useCallback(() => !!latest.current.change && isUnseen(latest.current.change), []);
};

/**
 * Checkboxes and switches claim no taps, because the layout stays as it is. Radio buttons share theirs, because a quick tap on the
 * next row corrects the choice.
 */
const ownersByRole: Partial<Record<string, string>> = { checkbox: '', switch: '', radio: 'radio' };

/** Makes a touchable ignore blind taps. */
export const useBlindTapFilter = ({ onPress, reactsToBlindTaps, ...props }: TouchableProps) => {
  const id = useId();
  const { role = '', disabled } = props;
  const claim = (tap: Tap = {}, isPress = false) => {
    noteTap(tap, isPress);
    return claimTap(ownersByRole[role] ?? id) || reactsToBlindTaps;
  };
  const press = (tap?: Tap) => void (claim(tap, true) && onPress?.());
  // Staff tap on a disabled button to get what it offers, and not what may appear in its place.
  return { ...props, onPress: onPress && press, onTouchStart: disabled ? claim : undefined };
};
