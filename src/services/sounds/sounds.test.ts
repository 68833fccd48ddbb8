import { audio } from '@/platform/audio/index.fake';
import { initAudioResourcesNoWait, playAudio, releaseAudioResources, stopAllAudio, stopAudio } from './sounds';

const playing = () => audio.sounds.filter(({ isPlaying }) => isPlaying);

beforeEach(() => {
  releaseAudioResources();
  audio.reset();
});

test('one sound replaces another, which is rewound', async () => {
  await playAudio('incomingOrderRing');
  await playAudio('startPrepBeep');
  const [ring, bell] = audio.sounds;
  expect(ring).toMatchObject({ isPlaying: false, position: 0, loop: true });
  expect(bell).toMatchObject({ isPlaying: true, loop: false });
});

describe('while a sound is still loading', () => {
  test.each([
    ['a stop of that sound keeps it silent', () => stopAudio('incomingOrderRing'), 0],
    ['a stop of all sounds keeps it silent', () => stopAllAudio(), 0],
    ['a stop of another sound does not', () => stopAudio('startPrepRing'), 1],
    ['a newer sound takes its place', () => playAudio('startPrepRing'), 1],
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

test('a sound that cannot be loaded says so, and loads the next time', async () => {
  audio.beforeLoading = () => Promise.reject(new Error('no such file'));
  await expect(playAudio('startPrepRing')).rejects.toThrow(
    'Could not initialize audio resource startPrepRing: no such file',
  );
  audio.beforeLoading = async () => {};
  await playAudio('startPrepRing');
  expect(playing()).toHaveLength(1);
});

test('sounds loaded ahead of time are used, and made anew after a release', async () => {
  initAudioResourcesNoWait();
  await playAudio('incomingOrderRing');
  expect(audio.sounds).toHaveLength(4);
  releaseAudioResources();
  expect(audio.sounds.every(({ isReleased }) => isReleased)).toBe(true);
  await playAudio('incomingOrderRing');
  expect(audio.sounds).toHaveLength(5);
});

test('a ring whose player breaks down goes on with a new one, until it is stopped', async () => {
  jest.useFakeTimers();
  await playAudio('incomingOrderRing');
  audio.sounds[0]?.breakDown();
  await jest.advanceTimersByTimeAsync(1000);
  expect(audio.sounds).toMatchObject([{ isReleased: true }, { isPlaying: true, loop: true }]);

  // The next player cannot even be made at first.
  audio.beforeLoading = () => Promise.reject(new Error('no such file'));
  audio.sounds[1]?.breakDown();
  await jest.advanceTimersByTimeAsync(3000);
  audio.beforeLoading = async () => {};
  await jest.advanceTimersByTimeAsync(1000);
  expect(playing()).toHaveLength(1);

  audio.sounds[2]?.breakDown();
  await stopAudio('incomingOrderRing');
  await jest.advanceTimersByTimeAsync(5000);
  expect(playing()).toHaveLength(0);
  jest.useRealTimers();
});
