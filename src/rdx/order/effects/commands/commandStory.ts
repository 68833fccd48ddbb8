import type { ExtendedProviderOrderState, OrderPaymentState } from '@/api/contract/enums/DeliveryProviderAppService';
import { isPlatformError } from '@/api/http/errors';
import { getRecordKeys } from '@/foundation/collections/maps';
import { hasReachedState, isOrderFailedReason } from '../../types';

// What becomes of a command that the platform was asked for. News come in, and from all that is known by then follow steps.

/** The state of an order, or of its payment. */
export type Progress = ExtendedProviderOrderState | OrderPaymentState;

export type News =
  /** The platform's answer to the command itself. */
  | { reply: object }
  | { error: unknown }
  /** What a record of the order tells; for sure, if it cannot be from before the command. */
  | { record: Progress; isRecordSure: boolean }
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
  /** The polls have shown it, or need not. */
  isPolled: boolean;
  isRecordSure: boolean;
  /** How many answers of the polls came since the outcome was first known. */
  polls: number;
  /** What the last news call for; each step is taken once. */
  steps: Step[];
  pastSteps: Step[];
}

export const beginStory = (target: Progress): Story => ({
  target,
  isSeen: false,
  isPolled: false,
  isRecordSure: false,
  polls: 0,
  steps: [],
  pastSteps: [],
});

/** So many answers the polls have for showing the effect. */
const MAX_POLLS = 3;

/** The order already is where the command would take it, so that the command counts as done. */
export const isNoOpStateTransitionError = (error: unknown) =>
  isPlatformError(error, 'ALREADY_IN_THIS_STATE') || isPlatformError(error, 'DUPLICATE_STATE_TRANSITION');

const learn = (story: Story, news: News): Story => {
  const { isPolled, isSeen, isTaken, target } = story;
  const known = { ...story, ...news };
  if ('reply' in news) return { ...known, isTaken: true };
  if ('error' in news) {
    const isNeedless = isNoOpStateTransitionError(news.error);
    return { ...known, isTaken: isNeedless, isPolled: isPolled || isNeedless };
  }
  if ('record' in news) return { ...known, isSeen: isSeen || hasReachedState(news.record, target) };
  if ('polled' in news) {
    const polls = story.polls + Number(isTaken !== undefined || isSeen);
    const isShown = hasReachedState<string>(news.polled, target) || isOrderFailedReason(news.polled);
    return { ...known, polls, isPolled: isPolled || isShown };
  }
  return known;
};

const judge = (story: Story): Partial<Record<Step, boolean>> => {
  const { isPolled, isRecordSure, isSeen, isTaken, newerCommand, polls, record, target } = story;
  const isGone = story.polled === 'gone';
  // One answer may lack the order by mistake, so that the next one has to tell.
  const isGoneForGood = isGone && polls > 0;
  const isLate = polls >= MAX_POLLS;
  if (isTaken === undefined && !isSeen) return {};
  if (!isTaken && !isSeen) {
    const leave = isGoneForGood || newerCommand === 'same';
    return { complain: !isGone, tryAgain: isLate && !newerCommand, leave };
  }
  // A record from before the command would offer the same one once more.
  const isShown = hasReachedState(record, target) || isOrderFailedReason(record) || isRecordSure;
  return {
    succeed: true,
    // After a complaint, staff have gone on with something else.
    goOn: isTaken !== false && (isShown || isGone || !!record || polls > 0),
    askAgain: !!record && !isShown,
    settle: (isShown || isLate) && !isGone,
    wakeButtons: isShown,
    doubt: isLate && !isPolled && !isGone,
    free: isGoneForGood || (isPolled ? isShown : isLate),
  };
};

export const tell = (story: Story, news: News): Story => {
  const known = learn(story, news);
  const verdict = judge(known);
  const steps = getRecordKeys(verdict).filter((step) => verdict[step] && !story.pastSteps.includes(step));
  return { ...known, steps, pastSteps: [...story.pastSteps, ...steps] };
};
