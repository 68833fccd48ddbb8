import { Asset } from 'expo-asset';
import type { Audio } from './contract';
import { speaker } from './speaker';

/** After this long without new data, loading fails. The browser itself would wait for ever. */
const STALL_TIMEOUT_MS = 8000;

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

/**
 * Keeps the whole sound in memory, because a ring must not depend on the connection. From a URL of the blob itself, Chromium would
 * keep another copy each time the sound is played.
 */
const toDataUrl = (sound: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(sound);
  });

/** How every sound file begins ("RIFF"). A public network may respond with its sign-in page, for which Safari reports no error. */
const WAV = 'data:audio/wav;base64,UklGR';

export const audio: Audio = {
  // Browsers play sound beside other apps and in the background without any setting.
  setMode: async () => {},
  async createPlayer(asset, onFailure) {
    const url = await toDataUrl(await download(Asset.fromModule(asset).uri));
    if (!url.startsWith(WAV)) throw new Error('The sound file has another content');
    const sound = { url, onFailure };
    return {
      play: ({ loop }) => speaker.play(sound, loop),
      stop: async () => speaker.stop(sound),
      release: () => speaker.stop(sound),
    };
  },
  subscribeToSoundBlock: speaker.subscribeToBlock,
};
