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

/** The last call of `playAudio`, unless it was stopped. A sound that finishes loading only starts if it is still this one. */
let lastRequest: { name: AudioName } | null = null;

export const isAudioRequested = (name: AudioName) => lastRequest?.name === name;

const RETRY_DELAY_MS = 1000;

/** A player that failed can't be used again. If its sound should be playing, it starts again with a new player. */
const replacePlayer = (name: AudioName, error: unknown) => {
  logger.error(`Audio ${name} broke down`, error);
  players.get(name)?.release();
  players.delete(name);
  const interrupted = lastRequest;
  setTimeout(() => {
    if (interrupted?.name === name && lastRequest === interrupted)
      playAudio(name).catch((next) => replacePlayer(name, next));
  }, RETRY_DELAY_MS);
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
  const pending = loading.get(name) ?? load(name);
  loading.set(name, pending);
  return pending;
};

const silence = async (name: AudioName) => players.get(name)?.stop();

const silenceAll = async () => {
  // Stops all players at once, before it waits for any of them.
  const results = await Promise.allSettled(audioNameKeys.map(silence));
  results.forEach((result, index) => {
    if (result.status === 'rejected') logger.error(`Failed to stop audio ${audioNameKeys[index]}`, result.reason);
  });
};

/** Plays one sound, and stops every other. */
export const playAudio = async (name: AudioName) => {
  const request = { name };
  lastRequest = request;
  // Not awaited, because a player that hangs must not delay the next sound.
  void silenceAll();
  const player = await initAudioResource(name);
  if (lastRequest === request) await player.play({ loop: audioConfigs[name].loop });
};

export const stopAudio = async (name: AudioName) => {
  if (lastRequest?.name === name) lastRequest = null;
  await silence(name);
};

export const stopAllAudio = async () => {
  lastRequest = null;
  await silenceAll();
};

/** Preloads all sounds, so that the first ring starts at once. */
export const initAudioResourcesNoWait = () => {
  for (const name of audioNameKeys) {
    initAudioResource(name).catch((error) => logger.error(`Failed to initialize audio resource ${name}`, error));
  }
};

export const releaseAudioResources = () => {
  lastRequest = null;
  for (const player of players.values()) player.release();
  players.clear();
};
