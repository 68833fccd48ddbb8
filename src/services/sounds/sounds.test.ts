import { audio } from '@/platform/audio/index.fake';
import { initAudioResourcesNoWait, playAudio, releaseAudioResources, stopAllAudio, stopAudio } from './sounds';

const playing = () => audio.sounds.filter(({ isPlaying }) => isPlaying);

beforeEach(() => {
  releaseAudioResources();
  audio.reset();
});

const rings = ['incomingOrderRing', 'incomingOrderRingV3'] as const;

test.each(rings)('%s is repeated, until a new sound stops and rewinds it', async (name) => {
  await playAudio(name);
  await playAudio('startPrepBeep');
  const [ring, bell] = audio.sounds;
  expect(ring).toMatchObject({ isPlaying: false, position: 0, loop: true });
  expect(bell).toMatchObject({ isPlaying: true, loop: false });
});

describe('while a sound is still loading', () => {
  test.each([
    ['stopping it prevents it from playing', () => stopAudio('incomingOrderRing'), 0],
    ['stopping all sounds prevents it from playing', () => stopAllAudio(), 0],
    ['stopping another sound does not', () => stopAudio('startPrepRing'), 1],
    ['a newer sound replaces it', () => playAudio('startPrepRing'), 1],
  ])('%s', async (_, meanwhile, count) => {
    let finishLoading = () => {};
    audio.beforeLoading = () => {
      audio.beforeLoading = async () => {};
      return new Promise((resolve) => {
        finishLoading = resolve;
      });
    };
    const ring = playAudio('incomingOrderRing');
    await new Promise(setImmediate);
    await meanwhile();
    finishLoading();
    await ring;
    expect(playing()).toHaveLength(count);
  });
});

test('playing a sound that cannot be loaded rejects, and the next call loads it again', async () => {
  audio.beforeLoading = () => Promise.reject(new Error('no such file'));
  await expect(playAudio('startPrepRing')).rejects.toThrow(
    'Could not initialize audio resource startPrepRing: no such file',
  );
  audio.beforeLoading = async () => {};
  await playAudio('startPrepRing');
  expect(playing()).toHaveLength(1);
});

test('preloaded sounds are used, and loaded again after a release', async () => {
  initAudioResourcesNoWait();
  await playAudio('incomingOrderRing');
  expect(audio.sounds).toHaveLength(4);
  releaseAudioResources();
  expect(audio.sounds.every(({ isReleased }) => isReleased)).toBe(true);
  await playAudio('incomingOrderRing');
  expect(audio.sounds).toHaveLength(5);
});

test('a ring whose player fails goes on with a new player, until it is stopped', async () => {
  jest.useFakeTimers();
  await playAudio('incomingOrderRing');
  audio.sounds[0]?.fail();
  await jest.advanceTimersByTimeAsync(1000);
  expect(audio.sounds).toMatchObject([{ isReleased: true }, { isPlaying: true, loop: true }]);

  // At first, the next player can't be created.
  audio.beforeLoading = () => Promise.reject(new Error('no such file'));
  audio.sounds[1]?.fail();
  await jest.advanceTimersByTimeAsync(3000);
  audio.beforeLoading = async () => {};
  await jest.advanceTimersByTimeAsync(1000);
  expect(playing()).toHaveLength(1);

  audio.sounds[2]?.fail();
  await stopAudio('incomingOrderRing');
  await jest.advanceTimersByTimeAsync(5000);
  expect(playing()).toHaveLength(0);
  jest.useRealTimers();
});
