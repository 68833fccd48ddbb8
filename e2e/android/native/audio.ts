import type { AudioPlayer as Player } from 'expo-audio';
import type { Tablet } from './tablet';

// expo-audio (AudioModule.kt): a player sounds until it is paused or released; `remove` only forgets it.
export const audio = (tablet: Tablet) => {
  const { players } = tablet;
  const { SharedObject, SharedRef, async, check } = tablet.expo;

  class AudioPlayer
    extends SharedRef
    implements Pick<Player, 'loop' | 'play' | 'pause' | 'seekTo' | 'remove' | 'release'>
  {
    loop = false;
    #isTold = false;
    #isReleased = false;
    constructor(...args: unknown[]) {
      super();
      check('new AudioPlayer', ['Map?', 'Double', 'Boolean', 'Double'], args);
      players.push(this);
    }
    get isPlaying() {
      return this.#isTold && !this.#isReleased;
    }
    play() {
      this.#isTold = true;
    }
    pause() {
      this.#isTold = false;
    }
    async seekTo() {}
    remove() {}
    release() {
      this.#isReleased = true;
    }
  }

  return {
    expoModules: {
      ExpoAudio: () => ({
        AudioPlayer,
        // Classes that expo-audio extends while it loads.
        AudioRecorder: class extends SharedObject {
          prepareToRecordAsync() {}
          record() {}
        },
        AudioPlaylist: class extends SharedObject {},
        AudioStream: class extends SharedObject {},
        setAudioModeAsync: async('setAudioModeAsync', ['Map'], () => {}),
      }),
    },
  };
};
