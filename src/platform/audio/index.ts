import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Audio } from './contract';

/** The sounds are part of the app, so they start within a moment, even on a slow tablet. */
const LONGEST_STANDSTILL_MS = 5000;

export const audio: Audio = {
  setMode: () =>
    setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'mixWithOthers', shouldPlayInBackground: true }),

  async createPlayer(asset, onFailure) {
    // Plays the installed file, not a copy in the cache, which Android may delete.
    const player = createAudioPlayer(asset);
    let isWanted = false;
    let wasReady = false;
    let position = 0;
    let standstill: ReturnType<typeof setTimeout>;
    /** If Android has no audio output for it, a player may wait forever, without an error. Only its position shows that. */
    const limitStandstill = () => {
      clearTimeout(standstill);
      standstill = setTimeout(() => isWanted && onFailure(new Error('The sound is stuck')), LONGEST_STANDSTILL_MS);
    };
    // The buttons of Bluetooth speakers control the player, too. They must not silence a ring, or start one.
    const subscription = player.addListener('playbackStatusUpdate', (status) => {
      const { currentTime, error, playbackState, playing } = status;
      wasReady ||= playbackState === 'ready';
      if (playbackState === 'ended') isWanted = false;
      if (currentTime !== position) limitStandstill();
      position = currentTime;
      // A stop button unloads the sound, which the library never loads again.
      if (error || (wasReady && playbackState === 'idle')) onFailure(new Error(error ?? 'The sound was unloaded'));
      else if (playing && !isWanted) player.pause();
      else if (!playing && isWanted && player.loop) player.play();
    });
    return {
      async play({ loop }) {
        isWanted = true;
        player.loop = loop;
        player.play();
        limitStandstill();
      },
      stop() {
        isWanted = false;
        player.pause();
        return player.seekTo(0);
      },
      release() {
        clearTimeout(standstill);
        subscription.remove();
        player.pause();
        // `remove` only makes the library forget the player; `release` frees the sound.
        player.remove();
        player.release();
      },
    };
  },

  // Only browsers block sound until the first touch.
  subscribeToSoundBlock: () => () => {},
};
