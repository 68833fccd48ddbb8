import { Asset } from 'expo-asset';
import type { Audio, AudioPlayer } from './contract';

// A browser lets a page sound only once it was touched. By touch, "pointerdown" does not count yet.
const TOUCHES = ['pointerup', 'click', 'keydown'] as const;

const keptBack = new Set<HTMLAudioElement>();
const listeners = new Set<(isKeptSilent: boolean) => void>();

const report = () => {
  for (const listener of listeners) listener(keptBack.size > 0);
};

const release = (element: HTMLAudioElement) => {
  if (keptBack.delete(element)) report();
};

const start = async (element: HTMLAudioElement) => {
  try {
    await element.play();
    release(element);
  } catch (error) {
    const reason = error instanceof DOMException ? error.name : '';
    // A pause that came while the sound was starting is no failure.
    if (reason === 'AbortError') return;
    if (reason !== 'NotAllowedError') throw error;
    keptBack.add(element);
    report();
  }
};

const playWhatWasKeptBack = () => {
  for (const element of keptBack) start(element).catch(() => release(element));
};
for (const touch of TOUCHES) document.addEventListener(touch, playWhatWasKeptBack, true);

const load = (uri: string) =>
  new Promise<HTMLAudioElement>((resolve, reject) => {
    const element = new window.Audio(uri);
    element.preload = 'auto';
    element.oncanplaythrough = () => resolve(element);
    element.onerror = () => reject(new Error(element.error?.message || 'The sound file cannot be played'));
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
    element.removeAttribute('src');
    element.load();
  },
});

export const audio: Audio = {
  // A page has no mode to set: it sounds beside others and in the background by itself.
  setMode: async () => {},
  createPlayer: async (asset) => toPlayer(await load(Asset.fromModule(asset).uri)),
  subscribeToSilence(listener) {
    listeners.add(listener);
    listener(keptBack.size > 0);
    return () => listeners.delete(listener);
  },
};
