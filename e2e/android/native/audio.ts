import type { AudioMode, AudioPlayer as Player } from 'expo-audio';
import type { Tablet } from './tablet';

/** Length of each sound, in status updates. */
const LENGTH = 4;

/**
 * expo-audio (AudioModule.kt): a player sounds until it is paused or released; `remove` doesn't stop it. When the app goes to the
 * background, players fall silent, unless the app has asked for another mode.
 */
export const audio = (tablet: Tablet) => {
  const { players, disk, later, run, setTimer, state } = tablet;
  let shouldPlayInBackground = false;
  const { SharedObject, SharedRef, async, check } = tablet.expo;
  /** Sounds without a `file:` URI are resources of the app's package. */
  const isReadable = (uri: string) => !uri.startsWith('file:') || disk.files.has(uri);

  class AudioPlayer
    extends SharedRef
    implements Pick<Player, 'loop' | 'play' | 'pause' | 'seekTo' | 'remove' | 'release'>
  {
    #uri: string;
    #doesLoop = false;
    #shouldPlay = false;
    #hasBegunInForeground = false;
    #isBroken = false;
    #isStuck = false;
    #isReleased = false;
    #position = 0;
    constructor(...args: unknown[]) {
      super();
      check('new AudioPlayer', ['Map?', 'Double', 'Boolean', 'Double'], args);
      this.#uri = (args[0] as { uri: string }).uri;
      players.push(this);
      this.#report('ready');
      setTimer(() => this.#moveOn(), Number(args[1]), true);
    }
    #report(playbackState: string, error: string | null = null) {
      later(() => this.#emitStatus(playbackState, error));
    }
    #emitStatus(playbackState: string, error: string | null) {
      const currentTime = this.#position;
      this.emit('playbackStatusUpdate', { currentTime, error, playbackState, playing: this.#shouldPlay });
    }
    #moveOn() {
      if (!this.#claimsToPlay) return;
      if (!this.#isStuck) this.#position += 1;
      const hasEnded = this.#position === LENGTH && !this.#doesLoop;
      if (hasEnded) this.#shouldPlay = false;
      run(() => this.#emitStatus(hasEnded ? 'ended' : 'ready', null));
    }
    get #claimsToPlay() {
      const isInterrupted = this.#hasBegunInForeground && state.isInBackground && !shouldPlayInBackground;
      return this.#shouldPlay && !isInterrupted && !this.#isBroken && !this.#isReleased;
    }
    get isPlaying() {
      return this.#claimsToPlay && !this.#isStuck;
    }
    /** After an error, ExoPlayer stays silent until its source is set again (BaseAudioPlayer.kt). */
    fail() {
      this.#isBroken = true;
      this.#report('idle', 'Source error');
    }
    /** While it waits for an audio output, ExoPlayer may claim to play. */
    hang() {
      this.#isStuck = true;
    }
    /** A button of a Bluetooth speaker (AudioUtils.kt creates a media session for each player). */
    pressMediaButton(button: 'play or pause' | 'stop') {
      if (button === 'stop') this.#isBroken = true;
      else this.#shouldPlay = !this.#shouldPlay;
      // A sound that has ended starts again.
      if (this.#position === LENGTH) this.#position = 0;
      this.#report(this.#isBroken ? 'idle' : 'ready');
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
      this.#shouldPlay = true;
      this.#hasBegunInForeground = !state.isInBackground;
      if (!isReadable(this.#uri)) this.fail();
    }
    pause(...args: unknown[]) {
      check('AudioPlayer.pause', [], args);
      this.#shouldPlay = false;
    }
    async seekTo(...args: unknown[]) {
      check('AudioPlayer.seekTo', ['Double', 'Double?', 'Double?'], args);
      this.#position = Number(args[0]);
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
        // expo-audio extends these classes when it is loaded.
        AudioRecorder: class extends SharedObject {
          prepareToRecordAsync() {}
          record() {}
        },
        AudioPlaylist: class extends SharedObject {},
        AudioStream: class extends SharedObject {},
        setAudioModeAsync: async('setAudioModeAsync', ['Map'], (mode: Partial<AudioMode>) => {
          shouldPlayInBackground = mode.shouldPlayInBackground ?? false;
        }),
      }),
    },
  };
};
