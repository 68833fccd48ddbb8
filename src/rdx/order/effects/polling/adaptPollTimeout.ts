import type { Config } from '@/config';

type PollingConfig = Pick<
  Config,
  'minPollingTimeout' | 'maxPollingTimeout' | 'fastPollingRequestCountToDecreaseTimeout'
>;

/** How long the next poll may take, and how many answers in a row came fast. */
interface PollTimeout {
  milliseconds: number;
  fastAnswers: number;
}

const isPowerOfTwo = (value: number) => Number.isInteger(value) && Number.isInteger(Math.log2(value));

const checkBound = (name: 'minPollingTimeout' | 'maxPollingTimeout', value: number) => {
  // Written in milliseconds, or as a few seconds.
  const seconds = value > 1000 ? value / 1000 : value;
  if (!isPowerOfTwo(seconds)) throw new Error(`${name} must be a power of 2 seconds.`);
};

/** The time-out only ever doubles or halves, so that it meets its bounds only when they are powers of two. */
export const startPollTimeout = ({ minPollingTimeout, maxPollingTimeout }: PollingConfig): PollTimeout => {
  checkBound('minPollingTimeout', minPollingTimeout);
  checkBound('maxPollingTimeout', maxPollingTimeout);
  return { milliseconds: minPollingTimeout, fastAnswers: 0 };
};

export const adaptToFailure = ({ milliseconds, fastAnswers }: PollTimeout, config: PollingConfig): PollTimeout => ({
  milliseconds: milliseconds < config.maxPollingTimeout ? milliseconds * 2 : milliseconds,
  fastAnswers,
});

/** Doubles after one slow answer and halves after several fast ones. */
export const adaptToAnswer = (
  { milliseconds, fastAnswers }: PollTimeout,
  duration: number,
  config: PollingConfig,
): PollTimeout => {
  if (duration > milliseconds / 2 && milliseconds < config.maxPollingTimeout) {
    return { milliseconds: milliseconds * 2, fastAnswers: 0 };
  }
  if (duration >= milliseconds / 4 || milliseconds <= config.minPollingTimeout) return { milliseconds, fastAnswers: 0 };
  if (fastAnswers + 1 >= config.fastPollingRequestCountToDecreaseTimeout) {
    return { milliseconds: milliseconds / 2, fastAnswers: 0 };
  }
  return { milliseconds, fastAnswers: fastAnswers + 1 };
};
