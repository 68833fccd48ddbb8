import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Audio } from './contract';

export const audio: Audio = {
  setMode: () =>
    setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'mixWithOthers', shouldPlayInBackground: true }),

  async createPlayer(asset, onBreakdown) {
    // From where it was installed, and not from a copy in the cache, which Android may empty.
    const player = createAudioPlayer(asset);
    player.addListener('playbackStatusUpdate', ({ error }) => {
      if (error) onBreakdown(new Error(error));
    });
    return {
      async play({ loop }) {
        player.loop = loop;
        player.play();
      },
      pause: () => player.pause(),
      rewind: () => player.seekTo(0),
      release() {
        player.pause();
        // Only forgets the player; the sound itself goes with the release.
        player.remove();
        player.release();
      },
    };
  },

  // Android never keeps an app silent that may play.
  subscribeToSilence: () => () => {},
};
