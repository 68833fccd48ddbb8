import type { AudioPlayer } from '@/platform/audio/contract';

/** A fake for audio playback. It tracks only looped sounds, which play until they are stopped. */
export class Speaker {
  private readonly playing = new Set<string>();

  isPlaying(names: RegExp) {
    return [...this.playing].some((name) => names.test(name));
  }

  createPlayer = async (asset: unknown): Promise<AudioPlayer> => {
    const name = String(asset);
    const release = () => void this.playing.delete(name);
    return {
      play: async ({ loop }) => {
        if (loop) this.playing.add(name);
      },
      stop: async () => release(),
      release,
    };
  };
}
