import { Asset } from 'expo-asset';
import type { Audio, AudioPlayer } from './contract';

// Browsers block sound until the first click, touch or key press. A touch counts when the finger lifts, not at "pointerdown".
const TOUCHES = ['pointerup', 'click', 'keydown'] as const;

const blockedElements = new Set<HTMLAudioElement>();
const listeners = new Set<(isBlocked: boolean) => void>();
/** True when the browser blocks all sound until the first touch, even if nothing has tried to play yet. */
let isLocked = false;

const isBlocked = () => isLocked || blockedElements.size > 0;

const report = () => {
  for (const listener of listeners) listener(isBlocked());
};

const isRefusal = (error: unknown) => error instanceof DOMException && error.name === 'NotAllowedError';

const release = (element: HTMLAudioElement) => {
  if (blockedElements.delete(element)) report();
};

const setLocked = (isNowLocked: boolean) => {
  if (isLocked === isNowLocked) return;
  isLocked = isNowLocked;
  report();
};

const start = async (element: HTMLAudioElement) => {
  try {
    await element.play();
    release(element);
    setLocked(false);
  } catch (error) {
    // `pause` was called while the sound was starting.
    if (error instanceof DOMException && error.name === 'AbortError') return;
    if (!isRefusal(error)) throw error;
    blockedElements.add(element);
    report();
  }
};

let wasTested = false;

/** Finds out before the first order whether sound is blocked. Volume 0 is blocked like any sound; "muted" would be allowed. */
const testIfBlocked = async (uri: string) => {
  if (wasTested) return;
  wasTested = true;
  const element = new window.Audio(uri);
  element.volume = 0;
  try {
    await element.play();
  } catch (error) {
    setLocked(isRefusal(error) && !navigator.userActivation?.hasBeenActive);
  }
  element.pause();
};

const unlock = () => {
  for (const element of blockedElements) start(element).catch(() => release(element));
  setLocked(false);
};
for (const touch of TOUCHES) document.addEventListener(touch, unlock, true);

const unload = (element: HTMLAudioElement) => {
  element.removeAttribute('src');
  element.load();
};

/** After this long without new data, loading fails. The browser itself would wait for ever. */
const STALL_TIMEOUT_MS = 8000;

const load = (uri: string) =>
  new Promise<HTMLAudioElement>((resolve, reject) => {
    const element = new window.Audio(uri);
    let stallTimer: ReturnType<typeof setTimeout>;
    const end = () => {
      clearTimeout(stallTimer);
      element.onprogress = null;
    };
    const fail = (reason: string) => {
      end();
      unload(element);
      reject(new Error(reason));
    };
    const wait = () => {
      clearTimeout(stallTimer);
      stallTimer = setTimeout(fail, STALL_TIMEOUT_MS, 'The sound file does not come');
    };
    element.preload = 'auto';
    element.onprogress = wait;
    element.oncanplaythrough = () => {
      end();
      resolve(element);
    };
    element.onerror = () => fail(element.error?.message || 'The sound file cannot be played');
    wait();
    element.load();
  });

const toPlayer = (element: HTMLAudioElement): AudioPlayer => ({
  play({ loop }) {
    element.loop = loop;
    return start(element);
  },
  pause() {
    release(element);
    element.pause();
  },
  async rewind() {
    element.currentTime = 0;
  },
  release() {
    release(element);
    element.pause();
    unload(element);
  },
});

export const audio: Audio = {
  // Browsers play sound beside other apps and in the background without any setting.
  setMode: async () => {},
  async createPlayer(asset, onFailure) {
    const { uri } = Asset.fromModule(asset);
    const element = await load(uri);
    element.onerror = () => onFailure(new Error(element.error?.message));
    testIfBlocked(uri);
    return toPlayer(element);
  },
  subscribeToSoundBlock(listener) {
    listeners.add(listener);
    listener(isBlocked());
    return () => listeners.delete(listener);
  },
};
