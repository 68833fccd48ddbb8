import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Audio } from './contract';

export const audio: Audio = {
  setMode: () =>
    setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'mixWithOthers', shouldPlayInBackground: true }),

  async createPlayer(asset, onFailure) {
    // Plays the installed file, not a copy in the cache, which Android may delete.
    const player = createAudioPlayer(asset);
    player.addListener('playbackStatusUpdate', ({ error }) => {
      if (error) onFailure(new Error(error));
    });
    return {
      async play({ loop }) {
        player.loop = loop;
        player.play();
      },
      stop() {
        player.pause();
        return player.seekTo(0);
      },
      release() {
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
