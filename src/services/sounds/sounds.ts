import courierBell from '@/assets/sounds/courier_bell.wav';
import incomingOrderJingle from '@/assets/sounds/incoming_order_jingle.wav';
import restaurantRingtoneV3 from '@/assets/sounds/restaurant_ringtone_v3.wav';
import { logger } from '@/foundation/logger';
import { type AudioName, audioNameKeys } from '@/foundation/sounds/AudioName';
import { audio } from '@/platform/audio';
import type { AudioPlayer } from '@/platform/audio/contract';

const audioConfigs: Record<AudioName, { loop: boolean; asset: number }> = {
  incomingOrderRing: { loop: true, asset: incomingOrderJingle },
  incomingOrderRingV3: { loop: true, asset: restaurantRingtoneV3 },
  startPrepRing: { loop: true, asset: courierBell },
  startPrepBeep: { loop: false, asset: courierBell },
};

const players = new Map<AudioName, AudioPlayer>();
const loading = new Map<AudioName, Promise<AudioPlayer>>();

/** The newest wish to hear something. A sound that is still loading starts only while it is this one. */
let wish: { name: AudioName } | null = null;

const PAUSE_AFTER_BREAKDOWN_MS = 1000;

/** A broken player stays silent for good. What is to be heard begins again with a new one. */
const replacePlayer = (name: AudioName, error: unknown) => {
  logger.error(`Audio ${name} broke down`, error);
  players.get(name)?.release();
  players.delete(name);
  const lost = wish;
  setTimeout(() => {
    if (lost?.name === name && wish === lost) playAudio(name).catch((next) => replacePlayer(name, next));
  }, PAUSE_AFTER_BREAKDOWN_MS);
};

const load = async (name: AudioName) => {
  try {
    const player = await audio.createPlayer(audioConfigs[name].asset, (error) => replacePlayer(name, error));
    players.set(name, player);
    return player;
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error);
    throw new Error(`Could not initialize audio resource ${name}: ${reason}`);
  } finally {
    loading.delete(name);
  }
};

const initAudioResource = async (name: AudioName) => {
  const player = players.get(name);
  if (player) return player;
  const underWay = loading.get(name) ?? load(name);
  loading.set(name, underWay);
  return underWay;
};

const silence = async (name: AudioName) => {
  const player = players.get(name);
  player?.pause();
  await player?.rewind();
};

const silenceAll = async () => {
  // All fall silent at once; only then does anything have to be waited for.
  const results = await Promise.allSettled(audioNameKeys.map(silence));
  results.forEach((result, index) => {
    if (result.status === 'rejected') logger.error(`Failed to stop audio ${audioNameKeys[index]}`, result.reason);
  });
};

/** Plays one sound, and stops every other. */
export const playAudio = async (name: AudioName) => {
  const mine = { name };
  wish = mine;
  // A player that never answers must not keep the next sound waiting.
  void silenceAll();
  const player = await initAudioResource(name);
  if (wish === mine) await player.play({ loop: audioConfigs[name].loop });
};

export const stopAudio = async (name: AudioName) => {
  if (wish?.name === name) wish = null;
  await silence(name);
};

export const stopAllAudio = async () => {
  wish = null;
  await silenceAll();
};

/** Loads every sound ahead of time, so that the first ring comes at once. */
export const initAudioResourcesNoWait = () => {
  for (const name of audioNameKeys) {
    initAudioResource(name).catch((error) => logger.error(`Failed to initialize audio resource ${name}`, error));
  }
};

export const releaseAudioResources = () => {
  wish = null;
  for (const player of players.values()) player.release();
  players.clear();
};
