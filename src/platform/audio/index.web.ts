import { Asset } from 'expo-asset';
import type { Audio, AudioPlayer } from './contract';

// A browser lets a page sound only once it was touched. By touch, "pointerdown" does not count yet.
const TOUCHES = ['pointerup', 'click', 'keydown'] as const;

const keptBack = new Set<HTMLAudioElement>();
const listeners = new Set<(isKeptSilent: boolean) => void>();
/** Nothing can sound before the first touch, whether or not anything wants to. */
let isLocked = false;

const isKeptSilent = () => isLocked || keptBack.size > 0;

const report = () => {
  for (const listener of listeners) listener(isKeptSilent());
};

const isRefusal = (error: unknown) => error instanceof DOMException && error.name === 'NotAllowedError';

const release = (element: HTMLAudioElement) => {
  if (keptBack.delete(element)) report();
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
    // A pause that came while the sound was starting is no failure.
    if (error instanceof DOMException && error.name === 'AbortError') return;
    if (!isRefusal(error)) throw error;
    keptBack.add(element);
    report();
  }
};

let wasTriedOut = false;

/** Learns of the silence before an order comes. Volume 0 is refused like any sound, while "muted" would be let through. */
const tryOut = async (uri: string) => {
  if (wasTriedOut) return;
  wasTriedOut = true;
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
  for (const element of keptBack) start(element).catch(() => release(element));
  setLocked(false);
};
for (const touch of TOUCHES) document.addEventListener(touch, unlock, true);

const unload = (element: HTMLAudioElement) => {
  element.removeAttribute('src');
  element.load();
};

/** A connection on which nothing comes for so long would hang for ever. */
const LONGEST_PAUSE_MS = 8000;

const load = (uri: string) =>
  new Promise<HTMLAudioElement>((resolve, reject) => {
    const element = new window.Audio(uri);
    let pause: ReturnType<typeof setTimeout>;
    const end = () => {
      clearTimeout(pause);
      element.onprogress = null;
    };
    const fail = (reason: string) => {
      end();
      unload(element);
      reject(new Error(reason));
    };
    const wait = () => {
      clearTimeout(pause);
      pause = setTimeout(fail, LONGEST_PAUSE_MS, 'The sound file does not come');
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
  // A page has no mode to set: it sounds beside others and in the background by itself.
  setMode: async () => {},
  async createPlayer(asset, onBreakdown) {
    const { uri } = Asset.fromModule(asset);
    const element = await load(uri);
    element.onerror = () => onBreakdown(new Error(element.error?.message));
    tryOut(uri);
    return toPlayer(element);
  },
  subscribeToSilence(listener) {
    listeners.add(listener);
    listener(isKeptSilent());
    return () => listeners.delete(listener);
  },
};
