import type { Audio } from './contract';

interface FakeSound {
  isPlaying: boolean;
  isReleased: boolean;
  loop: boolean;
  position: number;
  breakDown(): void;
}

interface FakeAudio extends Audio {
  /** Every player ever made, in order. */
  sounds: FakeSound[];
  /** Tests replace this to delay loading, or to make it fail. */
  beforeLoading: (asset: number) => Promise<void>;
  /** Sets whether sound is blocked until the first touch. */
  keepSilent(isKeptSilent: boolean): void;
  reset(): void;
}

const loadAtOnce = async () => {};
const silenceListeners = new Set<(isKeptSilent: boolean) => void>();

export const audio: FakeAudio = {
  sounds: [],
  beforeLoading: loadAtOnce,
  reset() {
    audio.sounds = [];
    audio.beforeLoading = loadAtOnce;
  },
  keepSilent(isKeptSilent) {
    for (const listener of silenceListeners) listener(isKeptSilent);
  },
  setMode: async () => {},
  async createPlayer(asset, onBreakdown) {
    await audio.beforeLoading(asset);
    const sound: FakeSound = {
      isPlaying: false,
      isReleased: false,
      loop: false,
      position: 0,
      breakDown() {
        sound.isPlaying = false;
        onBreakdown(new Error('broken'));
      },
    };
    audio.sounds.push(sound);
    return {
      async play({ loop }) {
        Object.assign(sound, { isPlaying: true, loop, position: 1 });
      },
      pause: () => void Object.assign(sound, { isPlaying: false }),
      rewind: async () => void Object.assign(sound, { position: 0 }),
      release: () => void Object.assign(sound, { isPlaying: false, isReleased: true }),
    };
  },
  subscribeToSilence(listener) {
    silenceListeners.add(listener);
    return () => silenceListeners.delete(listener);
  },
};
