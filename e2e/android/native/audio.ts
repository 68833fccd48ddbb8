import type { AudioPlayer as Player } from 'expo-audio';
import type { Tablet } from './tablet';

/** expo-audio (AudioModule.kt): a player sounds until it is paused or released; `remove` only forgets it. */
export const audio = (tablet: Tablet) => {
  const { players, disk, later } = tablet;
  const { SharedObject, SharedRef, async, check } = tablet.expo;
  /** What has no address of a file lies in the app's package. */
  const isReadable = (uri: string) => !uri.startsWith('file:') || disk.files.has(uri);

  class AudioPlayer
    extends SharedRef
    implements Pick<Player, 'loop' | 'play' | 'pause' | 'seekTo' | 'remove' | 'release'>
  {
    #uri: string;
    #doesLoop = false;
    #isTold = false;
    #isBroken = false;
    #isReleased = false;
    constructor(...args: unknown[]) {
      super();
      check('new AudioPlayer', ['Map?', 'Double', 'Boolean', 'Double'], args);
      this.#uri = (args[0] as { uri: string }).uri;
      players.push(this);
    }
    get isPlaying() {
      return this.#isTold && !this.#isBroken && !this.#isReleased;
    }
    /** After a failure ExoPlayer does nothing more until it is given its sound anew (BaseAudioPlayer.kt). */
    breakDown() {
      this.#isBroken = true;
      later(() => this.emit('playbackStatusUpdate', { error: 'Source error' }));
    }
    get loop() {
      return this.#doesLoop;
    }
    set loop(value) {
      check('AudioPlayer.loop', ['Boolean'], [value]);
      this.#doesLoop = value;
    }
    play(...args: unknown[]) {
      check('AudioPlayer.play', [], args);
      this.#isTold = true;
      if (!isReadable(this.#uri)) this.breakDown();
    }
    pause(...args: unknown[]) {
      check('AudioPlayer.pause', [], args);
      this.#isTold = false;
    }
    async seekTo(...args: unknown[]) {
      check('AudioPlayer.seekTo', ['Double', 'Double?', 'Double?'], args);
    }
    remove(...args: unknown[]) {
      check('AudioPlayer.remove', [], args);
    }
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
