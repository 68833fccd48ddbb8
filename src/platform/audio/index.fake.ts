import type { Audio } from './contract';

interface FakeSound {
  isPlaying: boolean;
  isReleased: boolean;
  loop: boolean;
  position: number;
  fail(): void;
}

interface FakeAudio extends Audio {
  /** Every player ever made, in order. */
  sounds: FakeSound[];
  /** Tests replace this to delay loading, or to make it fail. */
  beforeLoading: (asset: number) => Promise<void>;
  /** Sets whether sound is blocked until the first touch. */
  blockSound(isBlocked: boolean): void;
  reset(): void;
}

const loadAtOnce = async () => {};
const soundBlockListeners = new Set<(isBlocked: boolean) => void>();

export const audio: FakeAudio = {
  sounds: [],
  beforeLoading: loadAtOnce,
  reset() {
    audio.sounds = [];
    audio.beforeLoading = loadAtOnce;
  },
  blockSound(isBlocked) {
    for (const listener of soundBlockListeners) listener(isBlocked);
  },
  setMode: async () => {},
  async createPlayer(asset, onFailure) {
    await audio.beforeLoading(asset);
    const sound: FakeSound = {
      isPlaying: false,
      isReleased: false,
      loop: false,
      position: 0,
      fail() {
        sound.isPlaying = false;
        onFailure(new Error('broken'));
      },
    };
    audio.sounds.push(sound);
    return {
      async play({ loop }) {
        Object.assign(sound, { isPlaying: true, loop, position: 1 });
      },
      stop: async () => void Object.assign(sound, { isPlaying: false, position: 0 }),
      release: () => void Object.assign(sound, { isPlaying: false, isReleased: true }),
    };
  },
  subscribeToSoundBlock(listener) {
    soundBlockListeners.add(listener);
    return () => soundBlockListeners.delete(listener);
  },
};
