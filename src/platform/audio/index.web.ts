import { Asset } from 'expo-asset';
import type { Audio } from './contract';
import { speaker } from './speaker';

/** After this long without new data, loading fails. The browser itself would wait for ever. */
const STALL_TIMEOUT_MS = 8000;

/** Keeps the whole sound in memory, because a ring must not depend on the connection. */
const download = (uri: string) =>
  new Promise<Blob>((resolve, reject) => {
    const request = new XMLHttpRequest();
    let stallTimer: ReturnType<typeof setTimeout>;
    const wait = () => {
      clearTimeout(stallTimer);
      stallTimer = setTimeout(() => request.abort(), STALL_TIMEOUT_MS);
    };
    request.onprogress = wait;
    request.onloadend = () => {
      clearTimeout(stallTimer);
      if (request.status === 200) resolve(request.response);
      else reject(new Error('The sound file does not come'));
    };
    request.open('GET', uri);
    request.responseType = 'blob';
    // Not every server knows this type.
    request.overrideMimeType('audio/wav');
    request.send();
    wait();
  });

export const audio: Audio = {
  // Browsers play sound beside other apps and in the background without any setting.
  setMode: async () => {},
  async createPlayer(asset, onFailure) {
    const url = URL.createObjectURL(await download(Asset.fromModule(asset).uri));
    return {
      play: ({ loop }) => speaker.play(url, loop, onFailure),
      stop: async () => speaker.stop(url),
      release() {
        speaker.stop(url);
        URL.revokeObjectURL(url);
      },
    };
  },
  subscribeToSoundBlock: speaker.subscribeToBlock,
};
