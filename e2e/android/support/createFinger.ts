import type { Tablet, View } from './openTablet';

/** Enough time for the app to handle due timers and events. */
export const MOMENT_MS = 50;
const PRESS_MS = 100;
/** In points. Fingers slip when they press, and Android itself tolerates this much. */
const SLIP = 8;
/** In points. */
const FINGER_WIDTH = 40;
const LOOK_MS = 1200;
const LONGEST_WAIT_MS = 20_000;
const DISCRETE = 2;
const ORDER_ALERT = 'screens.IncomingOrderModal';

export const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Finds views on the screen, and touches them. */
export const createFinger = (tablet: Tablet) => {
  const collect = (test: (view: View) => boolean) => {
    const found: View[] = [];
    const visit = (view: View) => {
      if (test(view)) found.push(view);
      view.children.forEach(visit);
    };
    tablet.getScreen().forEach(visit);
    return found;
  };
  const readTexts = () =>
    collect(({ viewName }) => viewName === 'RCTText')
      .map(tablet.textOf)
      .filter(Boolean);
  const findId = (id: string) => tablet.findNode(({ props }) => props.testID === id || props.nativeID === id);
  const findText = (text: string) =>
    tablet.findNode((view) => view.viewName === 'RCTText' && tablet.textOf(view) === text);

  const waitFor = async <Found>(what: string, look: () => Found | undefined | false): Promise<Found> => {
    for (const end = Date.now() + LONGEST_WAIT_MS; ; await pause(MOMENT_MS)) {
      const found = look();
      if (found) return found;
      if (Date.now() > end) {
        const lines = [
          `${what} did not come. On the screen: ${readTexts().join(' | ')}`,
          ...tablet.faults.slice(0, 10),
        ];
        throw new Error(lines.join('\n'));
      }
    }
  };

  /** The centre of a view or a place beside it, in coordinates of the screen and of the view. */
  const aimAt = (view: View, distance = 0) => {
    const { x, y, width, height } = tablet.rectOf(view);
    const locationX = width / 2 + distance;
    return { pageX: x + locationX, pageY: y + height / 2, locationX, locationY: height / 2 };
  };

  /** The fingers on the glass. The events of all of them go to what the first one touched (JSTouchDispatcher.kt). */
  const fingers = new Map<number, object>();
  let target: View;
  const send = (type: 'topTouchStart' | 'topTouchMove' | 'topTouchEnd', finger: object) => {
    const payload = { ...finger, touches: [...fingers.values()], changedTouches: [finger] };
    tablet.run(() => tablet.sendEvent(target, type, payload, DISCRETE));
  };

  /** Puts a finger on a view. The returned function moves it down by these distances, one after another, and lifts it. */
  const touch = (view: View, distance = 0) => {
    if (fingers.size === 0) target = view;
    let identifier = 0;
    while (fingers.has(identifier)) identifier += 1;
    const start = { ...aimAt(view, distance), identifier, target: target.tag, timestamp: tablet.now() };
    fingers.set(identifier, start);
    send('topTouchStart', start);
    return (...path: number[]) => {
      let finger = start;
      for (const down of path.length > 0 ? path : [SLIP]) {
        const { pageY, locationY } = start;
        finger = { ...start, pageY: pageY + down, locationY: locationY + down, timestamp: tablet.now() };
        fingers.set(identifier, finger);
        send('topTouchMove', finger);
      }
      fingers.delete(identifier);
      send('topTouchEnd', finger);
    };
  };

  /** Buttons of the gesture handler get the touch from their handlers (RNGestureHandlerButtonViewManager.kt). */
  const pressGesture = async (view: View) => {
    const tagOf = (wanted: string) =>
      [...tablet.gestures].find(([, { name, view: owner }]) => owner === view.tag && name === wanted)?.[0];
    const button = tagOf('NativeViewGestureHandler');
    const press = tagOf('LongPressGestureHandler');
    const { pageX, pageY, locationX, locationY } = aimAt(view);
    const touches = [{ id: 0, x: locationX, y: locationY, absoluteX: pageX, absoluteY: pageY }];
    const change = (oldState: number, state: number) =>
      tablet.emit('onGestureHandlerStateChange', {
        handlerTag: button,
        oldState,
        state,
        target: view.tag,
        numberOfPointers: 1,
        pointerInside: true,
      });
    const move = (eventType: number) =>
      tablet.emit('onGestureHandlerEvent', {
        handlerTag: press,
        eventType,
        state: 2,
        numberOfTouches: 1,
        allTouches: touches,
        changedTouches: touches,
      });
    change(0, 2);
    move(1);
    await pause(PRESS_MS);
    change(2, 4);
    change(4, 5);
    move(3);
  };

  const press = async (view: View) => {
    // A new view is found before its layout is computed. Until then, all touches would seem to be on the same spot.
    await waitFor('the layout of a button', () => tablet.rectOf(view).width > 0);
    if (view.viewName === 'RNGestureHandlerButton') return pressGesture(view);
    const lift = touch(view);
    await pause(PRESS_MS);
    lift();
  };

  /** Looks at a screen that has just opened: the app ignores taps that are too quick for that. */
  const look = () => pause(LOOK_MS);
  const waitForId = (id: string) => waitFor(id, () => findId(id));
  const pressId = async (id: string) => press(await waitForId(id));
  const type = async (id: string, text: string) => {
    const view = await waitForId(id);
    tablet.run(() => {
      tablet.sendEvent(view, 'topFocus', {}, DISCRETE);
      tablet.sendEvent(view, 'topChange', { text, eventCount: 1 }, DISCRETE);
      tablet.sendEvent(view, 'topEndEditing', { text }, DISCRETE);
    });
  };

  return {
    waitFor,
    findId,
    findText,
    waitForId,
    pressId,
    press: async (text: string) => press(await waitFor(text, () => findText(text))),
    /** Leaves a finger on a button, beside its text, until the returned function is called. */
    rest: async (text: string) => touch(await waitFor(text, () => findText(text)), 2 * FINGER_WIDTH),
    look,
    /** Ends the alert for a new order, by default with a tap, and looks at that order. */
    async endAlert(end: (alert: View) => unknown = press) {
      await end(await waitForId(ORDER_ALERT));
      await waitFor('the end of the alert', () => !findId(ORDER_ALERT));
      await look();
    },
    /** Signs in, and waits for the orders. The passwords of test accounts are their names. */
    async signIn(username: string) {
      await type('screens.Login.username', username);
      await type('screens.Login.password', username);
      await pressId('screens.Login.continueButton');
      await waitForId('v2.home');
    },
    /** Signs out in the settings, and waits for the sign-in screen. */
    async signOut() {
      await pressId('v2.menuButton');
      await pressId('screens.Settings.title');
      await pressId('screens.SettingsScreen.list.profile');
      await pressId('screens.Profile.logOut');
      await waitForId('screens.Login.username');
    },
    /** Presses the device's back button. It goes to the open dialog, if there is one. */
    goBack() {
      const dialog = collect(({ viewName }) => viewName === 'RCTModalHostView').at(-1);
      if (dialog) tablet.run(() => tablet.sendEvent(dialog, 'topRequestClose', {}, DISCRETE));
      else tablet.emit('hardwareBackPress');
    },
  };
};
