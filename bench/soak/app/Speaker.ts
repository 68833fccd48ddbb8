import type { AudioPlayer } from '@/platform/audio/contract';

/** The tablet's loudspeaker. It keeps in mind only what sounds until somebody stops it. */
export class Speaker {
  private readonly playing = new Set<string>();

  isPlaying(names: RegExp) {
    return [...this.playing].some((name) => names.test(name));
  }

  createPlayer = async (asset: unknown): Promise<AudioPlayer> => {
    const name = String(asset);
    const stop = () => void this.playing.delete(name);
    return {
      play: async ({ loop }) => {
        if (loop) this.playing.add(name);
      },
      pause: stop,
      rewind: async () => {},
      release: stop,
    };
  };
}
