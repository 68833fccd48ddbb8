import { createContext, useCallback, useContext, useId, useLayoutEffect, useRef, useState } from 'react';
import type { TouchableProps } from './contract';

// Staff tap quickly and repeatedly, so a tap can hit something that they haven't seen yet: "Accept", where an alert was a moment
// ago. Such a tap is blind, and ignored:
// - Where the screen has just changed, taps are blind until staff can have seen what is there now, and a little longer on what takes
//   effect at once, such as a switch. If the app has changed the whole screen by itself, this goes for taps anywhere on it, and takes
//   longer for what can't be undone.
// - On what can't be undone, such as "Accept", the next taps of the same series are blind, too: staff look at the screen before they
//   start to tap, not in between. Only if they tap on for 1.5 s, they mean what is there now.
// - Staff who aren't sure that "Accept" has worked tap it again. So the same goes for what appears in its place, for 2.5 s.
// While staff tap, the app changes nothing under their fingers: an order's button that has changed by itself is disabled until they
// stop, so that they see when it is ready, and the rows of the order list stay in place.

/** Nobody reacts to a change of the screen in less time. */
const REACTION_MS = 300;
/** Staff need this time to look at the screen and notice what they didn't expect. Taps with shorter pauses belong to a series. */
const LOOK_MS = 750;
/** For how long the taps of a series stay blind after staff can have seen the change, on what can't be undone. */
const PATIENCE_MS = 1200;
/** The same for what appears in place of something that can't be undone. */
const PATIENCE_AFTERWARDS_MS = 2500;
/** A wet screen can report touches all the time. Those beside an order's button disable it for no longer than this. */
const LONGEST_PAUSE_MS = 5000;
/** How long drawers and sheets slide in and out. */
const SLIDE_MS = 250;
/** Taps that are closer together than this are on the same spot. */
const SPOT_SIZE = 40;

interface Touch {
  pageX: number;
  pageY: number;
  identifier?: string | number;
}

const areClose = (one: Touch, other: Touch) => Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY) < SPOT_SIZE;

/** Only browsers send `pointerType` and `detail`, the number of quick clicks in a row. */
interface Tap {
  timeStamp?: number;
  currentTarget?: Partial<Pick<Element, 'getBoundingClientRect'>> | null;
  nativeEvent?: Partial<Touch> & { changedTouches?: Touch[]; touches?: Touch[]; pointerType?: string; detail?: number };
}

/** The last taps without a pause between them, and where the last one was. */
const series = {
  startedAt: 0,
  lastTapAt: Number.NEGATIVE_INFINITY,
  /** When a finger last came down, or was lifted after a press. */
  lastTouchAt: Number.NEGATIVE_INFINITY,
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
  const startedAt = tapAt - series.lastTouchAt < LOOK_MS ? series.startedAt : tapAt;
  const isByFinger = checkIsByFinger(nativeEvent);
  const taps = { startedAt, lastTapAt: tapAt, lastTouchAt: timeStamp };
  Object.assign(series, { ...taps, isFingerDown: !isPress, isByFinger, pageX, pageY });
};

/** A change of the screen. */
interface Change {
  /** Staff can't have seen it earlier. Infinity until it is visible. */
  seenAt: number;
}

const startChange = (reactionMs = REACTION_MS): Change => {
  const change = { seenAt: Number.POSITIVE_INFINITY };
  // It is visible once the next frame has been drawn. On slow tablets that can take longer than a second.
  requestAnimationFrame(() =>
    setTimeout(() => {
      change.seenAt = performance.now() + reactionMs;
    }),
  );
  return change;
};

/** True if staff began to tap before they could see the change, and haven't tapped on for `patienceMs` since then. */
const isUnseen = ({ seenAt }: Change, patienceMs = 0) =>
  series.isByFinger && series.startedAt < seenAt && series.lastTapAt < seenAt + patienceMs;

const longAgo: Change = { seenAt: Number.NEGATIVE_INFINITY };

/** Something that covers the whole screen opened or closed, perhaps by itself and while staff were tapping. */
let lastOverlayChange = longAgo;
/** An alert, a dialog or a sheet opened, perhaps while a finger was resting on a button. */
let lastOpening = longAgo;
/** How many alerts are open. */
let openAlerts = 0;
/** Another screen opened by itself, and staff haven't pressed anything on it yet. */
let lastJump = longAgo;
/** The last press changed the screen, perhaps under the finger. Only the pressed control still reacts there to every tap. */
let lastPress = { change: longAgo, control: '', isIrreversible: false, pageX: 0, pageY: 0 };

const notePress = (control: string, { isIrreversible = false, reactionMs = REACTION_MS } = {}) => {
  const { pageX, pageY } = series;
  lastPress = { change: startChange(reactionMs), control, isIrreversible, pageX, pageY };
  lastJump = longAgo;
};

const isOnSpotOfLastPress = () => areClose(series, lastPress);

type Marks = Pick<TouchableProps, 'isIrreversible' | 'takesEffectAtOnce' | 'isWhereBackWas'>;

const getPatience = ({ isIrreversible, takesEffectAtOnce }: Marks) => {
  if (isIrreversible) return PATIENCE_MS;
  return takesEffectAtOnce ? LOOK_MS - REACTION_MS : 0;
};

/** Returns true if the last tap was not meant for this control. */
const isTapBlind = (control: string, marks: Marks) => {
  const { isIrreversible, isWhereBackWas } = marks;
  const patienceMs = getPatience(marks);
  const isOnChangedSpot = isOnSpotOfLastPress() && control !== lastPress.control;
  const patienceOnSpotMs = lastPress.isIrreversible ? PATIENCE_AFTERWARDS_MS : patienceMs;
  // Staff may not have noticed yet that this is another screen.
  const isMeantForLastScreen =
    series.isByFinger && series.lastTapAt < lastJump.seenAt + (isIrreversible || isWhereBackWas ? LOOK_MS : 0);
  return (
    (isOnChangedSpot && isUnseen(lastPress.change, patienceOnSpotMs)) ||
    isUnseen(lastOverlayChange, patienceMs) ||
    isMeantForLastScreen
  );
};

/** Call this when a tap makes something slide in or out. Staff can't read what is under the finger before it stands still. */
export const noteSlide = () => notePress('', { reactionMs: SLIDE_MS + REACTION_MS });

/** For drawers. A tap beside an open one closes it, and the next quick taps must not reach what was behind it. */
export const useNoteDrawer = (isOpen: boolean) =>
  // A plain effect could come after a tap that a busy app has kept waiting.
  useLayoutEffect(() => {
    if (!isOpen) return;
    noteSlide();
    return () => notePress('');
  }, [isOpen]);

/** Until the next frame, all changes are results of the last press. */
const isChangeExpected = () => lastPress.change.seenAt === Number.POSITIVE_INFINITY;

/** Call this when another screen opens. */
export const noteNavigation = () => {
  if (!isChangeExpected()) lastJump = startChange();
};

/** For alerts. They cover the whole screen, and may close by themselves, while staff are tapping anywhere on them. */
export const useNoteAlert = (isOpen: boolean) =>
  useLayoutEffect(() => {
    if (!isOpen) return;
    lastOpening = startChange();
    openAlerts += 1;
    return () => {
      openAlerts -= 1;
      lastOverlayChange = startChange(isChangeExpected() ? REACTION_MS : LOOK_MS);
    };
  }, [isOpen]);

/** Call this when a dialog or a sheet opens. */
export const noteDialog = () => {
  lastOpening = startChange();
};

/** For messages that open by themselves, and close with a tap anywhere beside them. */
export const useIgnoreTapsAfterOpening = (isOpen: boolean) =>
  useLayoutEffect(() => {
    if (isOpen) lastOverlayChange = startChange(LOOK_MS);
  }, [isOpen]);

export const getTimeSinceLastTap = () => performance.now() - series.lastTapAt;

/** True if staff have seen the change and stopped tapping. Some look up between their taps, so this takes a longer pause. */
const isSettled = ({ seenAt }: Change) => {
  const now = performance.now();
  const isTapping = getTimeSinceLastTap() < LOOK_MS + REACTION_MS;
  // Each touch on the disabled button counts as a press. Enabled under a tapping finger, it would be pressed at once.
  const isOnButton = lastPress.isIrreversible && isOnSpotOfLastPress();
  return now >= seenAt && (!isTapping || (!isOnButton && now >= seenAt + LONGEST_PAUSE_MS));
};

/**
 * For a button that changes by itself, such as the one for an order's next step. Returns true while taps on it may be meant for
 * what it offered before. Then the button has to be disabled.
 */
export const useIsNew = (offer?: string) => {
  const [known, setKnown] = useState(offer);
  const isNew = offer !== known;
  useLayoutEffect(() => {
    if (!isNew) return;
    const change = startChange(LOOK_MS);
    const timer = setInterval(() => isSettled(change) && setKnown(offer), 50);
    return () => clearInterval(timer);
  }, [isNew, offer]);
  return isNew;
};

/**
 * For what appears, moves or becomes ready by itself, perhaps just as staff tap. The returned function tells whether the last tap
 * came too soon after `state` had changed.
 */
export const useIsTapTooSoon = (state: unknown) => {
  const latest = useRef<Change & { state?: unknown }>(longAgo);
  useLayoutEffect(() => {
    if (latest.current.state !== state) latest.current = { state, seenAt: performance.now() + REACTION_MS };
  }, [state]);
  return useCallback(() => isUnseen(latest.current), []);
};

interface Finger extends Touch {
  downAt: number;
  /** The last opening when it came down. Not compared by time: a press in a dialog that has just opened must count. */
  opening: Change;
}

const isWithin = ({ currentTarget }: Tap, { pageX, pageY }: Touch) => {
  const box = currentTarget?.getBoundingClientRect?.();
  return !!box && pageX >= box.left && pageX <= box.right && pageY >= box.top && pageY <= box.bottom;
};

/**
 * On Android, what the first finger touches gets the events of all fingers, and is pressed as soon as one of them is lifted
 * (JSTouchDispatcher.kt). So if the thumb that holds the tablet rests on "Accept", a tap anywhere would accept the order. The same
 * goes for staff who lift that thumb because an alert or a dialog has covered the button.
 */
const isAccidentalPress = (tap: Tap, finger?: Finger) => {
  const lifted = tap.nativeEvent?.changedTouches?.[0];
  // Keyboards, screen readers and clicks in a browser have no touches.
  if (!lifted) return false;
  if (!finger) return true;
  const isSameFinger = lifted.identifier === finger.identifier;
  // A quick tap counts, whatever else touches the glass in the meantime.
  if (performance.now() - finger.downAt < REACTION_MS) return false;
  // A broad thumb can count as two fingers, and staff may tap the very button on which their thumb rests.
  if (!isSameFinger && !areClose(lifted, finger) && !isWithin(tap, series)) return true;
  return finger.opening !== lastOpening && performance.now() >= lastOpening.seenAt;
};

/** True within alerts, dialogs and sheets. */
export const OnTopContext = createContext(false);

/** Makes a touchable ignore blind taps and accidental presses. */
export const useBlindTapFilter = (touchableProps: TouchableProps) => {
  const { onPress, onLongPress, reactsToBlindTaps, isIrreversible, takesEffectAtOnce, isWhereBackWas, ...props } =
    touchableProps;
  const id = useId();
  const isOnTop = useContext(OnTopContext);
  /**
   * The finger on the touchable. Undefined if it was to scroll, or if it came down elsewhere, or on an alert above, while another
   * one was resting here.
   */
  const finger = useRef<Finger>(undefined);
  const lastMove = useRef<Tap['nativeEvent']>(undefined);
  const isBelowAlert = () => openAlerts > 0 && !isOnTop;
  const claim = (tap: Tap = {}, isPress = false) => {
    // Before `noteTap`, because it depends on where the last finger came down.
    const isAccidental = isPress && isAccidentalPress(tap, finger.current);
    noteTap(tap, isPress);
    // On Android, keys and screen readers still reach what an alert covers. Their presses have no position.
    const isCovered = isBelowAlert() && tap.nativeEvent?.pageX === undefined;
    const isMeant = !isCovered && !isAccidental && !isTapBlind(id, touchableProps);
    if (!isMeant && !reactsToBlindTaps) return false;
    notePress(id, { isIrreversible });
    return true;
  };
  const filter = (react?: () => void) => react && ((tap?: Tap) => void (claim(tap, true) && react()));
  return {
    ...props,
    onPress: filter(onPress),
    onLongPress: filter(onLongPress),
    onPressIn(tap: Tap = {}) {
      const { touches = [], changedTouches: [touch] = [] } = tap.nativeEvent ?? {};
      const isHere = touch && (touches.length <= 1 || (isWithin(tap, touch) && !isBelowAlert()));
      // React Native also calls this when a moving finger returns to the touchable.
      if (tap.nativeEvent !== lastMove.current)
        finger.current = isHere ? { ...touch, downAt: performance.now(), opening: lastOpening } : undefined;
      props.onPressIn?.();
    },
    // The buttons below an order don't scroll with it, so no list takes the touch of a finger that was to scroll from there.
    onPressMove({ nativeEvent }: Tap) {
      lastMove.current = nativeEvent;
      const { identifier, pageY = 0 } = finger.current ?? {};
      const touch = nativeEvent?.changedTouches?.find((one) => one.identifier === identifier);
      if (isIrreversible && touch && Math.abs(touch.pageY - pageY) >= SPOT_SIZE) finger.current = undefined;
    },
    // Staff tap on a disabled button to get what it offers, and not what may appear in its place.
    onTouchStart: props.disabled ? claim : undefined,
  };
};
