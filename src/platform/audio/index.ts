import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Audio } from './contract';

export const audio: Audio = {
  setMode: () =>
    setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'mixWithOthers', shouldPlayInBackground: true }),

  async createPlayer(asset, onFailure) {
    // Plays the installed file, not a copy in the cache, which Android may delete.
    const player = createAudioPlayer(asset);
    let isWanted = false;
    let wasReady = false;
    // The buttons of Bluetooth speakers control the player, too. They must not silence a ring, or start one.
    const subscription = player.addListener('playbackStatusUpdate', ({ error, playbackState, playing }) => {
      wasReady ||= playbackState === 'ready';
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
      },
      stop() {
        isWanted = false;
        player.pause();
        return player.seekTo(0);
      },
      release() {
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
