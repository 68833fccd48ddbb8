import type { ExtendedProviderOrderState, OrderPaymentState } from '@/api/contract/enums/DeliveryProviderAppService';
import { getRecordKeys } from '@/foundation/collections/maps';
import { hasReachedState, isOrderFailedReason } from '../../types';
import { isNoOpStateTransitionError } from './commandErrors';

// What becomes of a command that the platform was asked for. News come in, and from all that is known by then follow steps.

/** The state of an order, or of its payment. */
export type Progress = ExtendedProviderOrderState | OrderPaymentState;

export type News =
  /** The platform's answer to the command itself. */
  | { reply: object }
  | { error: unknown }
  /** What a record of the order tells. */
  | { record: Progress }
  /** What an answer of the polls tells. */
  | { polled: Progress | 'gone' | undefined }
  /** Staff, or the app, want something of the order again. */
  | { newerCommand: 'same' | 'other' };

/** In the order in which they are taken. The last one of a story is "leave" or "free". */
export type Step =
  /** Staff hear that the command failed. The order takes others, and the records may still show that it was carried out. */
  | 'complain'
  | 'tryAgain'
  | 'leave'
  | 'succeed'
  /** The next command follows, if one was attached to this one. */
  | 'goOn'
  | 'askAgain'
  /** What goes by the order's new record is done, or without it when that cannot be had. */
  | 'settle'
  | 'wakeButtons'
  /** Staff hear that the polls know nothing of it. */
  | 'doubt'
  /** The order takes commands again. */
  | 'free';

/** All that is known, the last of each kind. */
export interface Story {
  /** What the command is to bring about. */
  target: Progress;
  reply?: object;
  error?: unknown;
  /** Whether the platform took the command; unknown before it answers. */
  isTaken?: boolean;
  record?: Progress;
  polled?: Progress | 'gone';
  newerCommand?: 'same' | 'other';
  /** A record has shown the effect, whatever the answer was. */
  isSeen: boolean;
  /** The polls have shown it. */
  isPolled: boolean;
  /** How many came since the outcome was first known. */
  records: number;
  polls: number;
  /** What the last news call for; each step is taken once. */
  steps: Step[];
  pastSteps: Step[];
}

export const beginStory = (target: Progress): Story => ({
  target,
  isSeen: false,
  isPolled: false,
  records: 0,
  polls: 0,
  steps: [],
  pastSteps: [],
});

const learn = (story: Story, news: News): Story => {
  const { isPolled, isSeen, isTaken, target } = story;
  const known = { ...story, ...news };
  const hasOutcome = isTaken !== undefined || isSeen;
  if ('reply' in news) return { ...known, isTaken: true };
  if ('error' in news) return { ...known, isTaken: isNoOpStateTransitionError(news.error) };
  if ('record' in news) {
    const records = story.records + Number(hasOutcome);
    return { ...known, records, isSeen: isSeen || hasReachedState(news.record, target) };
  }
  if ('polled' in news) {
    const polls = story.polls + Number(hasOutcome);
    const isShown = hasReachedState<string>(news.polled, target) || isOrderFailedReason(news.polled);
    return { ...known, polls, isPolled: isPolled || isShown };
  }
  return known;
};

/** So many answers the polls have for showing the effect. */
const MOST_POLLS = 3;
/** So many records cannot all be from before the command: the order went another way. */
const MOST_RECORDS = 10;

const judge = (story: Story): Partial<Record<Step, boolean>> => {
  const { isPolled, isSeen, isTaken, newerCommand, polls, record, records, target } = story;
  const isGone = story.polled === 'gone';
  const isLate = polls >= MOST_POLLS;
  if (isTaken === undefined && !isSeen) return {};
  if (!isTaken && !isSeen) {
    const isOver = isGone || newerCommand === 'same';
    return { complain: !isOver, tryAgain: isLate && !newerCommand, leave: isOver };
  }
  // A record from before the command would offer the same one once more.
  const isShown = hasReachedState(record, target) || isOrderFailedReason(record) || records >= MOST_RECORDS;
  return {
    succeed: true,
    // After a complaint, staff have gone on with something else.
    goOn: isTaken !== false && (isShown || isGone || records + polls > 0),
    askAgain: records > 0 && !isShown,
    settle: (isShown || isLate) && !isGone,
    wakeButtons: isShown,
    doubt: isTaken === true && isLate && !isPolled && !isGone,
    free: isGone || (isPolled ? isShown : isLate),
  };
};

export const tell = (story: Story, news: News): Story => {
  const known = learn(story, news);
  const verdict = judge(known);
  const steps = getRecordKeys(verdict).filter((step) => verdict[step] && !story.pastSteps.includes(step));
  return { ...known, steps, pastSteps: [...story.pastSteps, ...steps] };
};
