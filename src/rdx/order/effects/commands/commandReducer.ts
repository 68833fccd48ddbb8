import type { ExtendedProviderOrderState, OrderPaymentState } from '@/api/contract/enums/DeliveryProviderAppService';
import { isPlatformError } from '@/api/http/errors';
import { getRecordKeys } from '@/foundation/collections/maps';
import { hasReachedState, isOrderFailedReason } from '../../types';

// Decides what happens after a command was sent to the platform. This is a reducer: each event changes the command's state, and
// the new state has the steps that the app takes next. Events may come in any order: see the table in `commandReducer.test.ts`.

/** The state of an order, or of its payment. */
export type Progress = ExtendedProviderOrderState | OrderPaymentState;

export type CommandEvent =
  /** The platform's response to the command. */
  | { reply: object }
  | { error: unknown }
  /** The order was fetched. `isRecordCurrent`: its record can't be older than the command. */
  | { record: Progress; isRecordCurrent: boolean }
  /** A poll succeeded. "gone": it doesn't list the order. */
  | { polled: Progress | 'gone' | undefined }
  /** Staff or the app sent another command for the order: "same" if it has the same target. */
  | { newerCommand: 'same' | 'other' };

/** Each step is taken once at most. The last one is always "abandon" or "finish". */
export type CommandStep =
  /** Show staff that the command failed. The order accepts commands again. Polls and records may still show a success. */
  | 'showFailure'
  /** Send the command again if it is an automatic one. */
  | 'retry'
  /** Stop watching a command that failed. */
  | 'abandon'
  | 'succeed'
  /** Run the command that is attached to this one, such as "back to the list". */
  | 'runNextCommand'
  /** Fetch the order again, because its record is older than the command. */
  | 'refetch'
  /** Only after an acceptance. The receipt waits for the order's new record, but not for long. */
  | 'printReceipt'
  /** The order's new record is there, and with it the buttons for its new state. */
  | 'enableButtons'
  /** Show staff an error, because the polls never showed the new state. */
  | 'showUnconfirmed'
  /** The command is over, and the order accepts new ones. */
  | 'finish';

/** Everything that is known about a command; of several events of one kind, the last. */
export interface CommandState {
  /** The state to which the command leads. */
  target: Progress;
  reply?: object;
  error?: unknown;
  /** Undefined until the platform responds. True also for an error that says that the order already is in that state. */
  isResponseOk?: boolean;
  record?: Progress;
  polled?: Progress | 'gone';
  newerCommand?: 'same' | 'other';
  /** A record has shown the new state. */
  isConfirmedByRecord: boolean;
  /** The polls have shown the new state, or don't have to. */
  isConfirmedByPolls: boolean;
  isRecordCurrent: boolean;
  /** The number of polls since the outcome is known. */
  pollCount: number;
  /** The steps to take after the last event. */
  steps: CommandStep[];
  pastSteps: CommandStep[];
}

export const createCommandState = (target: Progress): CommandState => ({
  target,
  isConfirmedByRecord: false,
  isConfirmedByPolls: false,
  isRecordCurrent: false,
  pollCount: 0,
  steps: [],
  pastSteps: [],
});

/** After this many polls without the new state, the command counts as lost. */
const MAX_POLLS = 3;

/** The order already is in the state to which the command leads, so the command counts as successful. */
export const isNoOpStateTransitionError = (error: unknown) =>
  isPlatformError(error, 'ALREADY_IN_THIS_STATE') || isPlatformError(error, 'DUPLICATE_STATE_TRANSITION');

const addEvent = (state: CommandState, event: CommandEvent): CommandState => {
  const { isConfirmedByPolls, isConfirmedByRecord, isResponseOk, target } = state;
  const next = { ...state, ...event };
  if ('reply' in event) return { ...next, isResponseOk: true };
  if ('error' in event) {
    const isNoOp = isNoOpStateTransitionError(event.error);
    return { ...next, isResponseOk: isNoOp, isConfirmedByPolls: isConfirmedByPolls || isNoOp };
  }
  if ('record' in event) {
    return { ...next, isConfirmedByRecord: isConfirmedByRecord || hasReachedState(event.record, target) };
  }
  if ('polled' in event) {
    const pollCount = state.pollCount + Number(isResponseOk !== undefined || isConfirmedByRecord);
    const isShown = hasReachedState<string>(event.polled, target) || isOrderFailedReason(event.polled);
    return { ...next, pollCount, isConfirmedByPolls: isConfirmedByPolls || isShown };
  }
  return next;
};

/** The steps that the state calls for, in the order in which they are taken. Some may have been taken before. */
const getSteps = (state: CommandState): Partial<Record<CommandStep, boolean>> => {
  const { isConfirmedByPolls, isConfirmedByRecord, isRecordCurrent, isResponseOk } = state;
  const { newerCommand, pollCount, record, target } = state;
  const isGone = state.polled === 'gone';
  // A single poll may lack the order by mistake, so the next one decides.
  const isGoneForGood = isGone && pollCount > 0;
  const isLate = pollCount >= MAX_POLLS;
  if (isResponseOk === undefined && !isConfirmedByRecord) return {};
  if (!isResponseOk && !isConfirmedByRecord) {
    const abandon = isGoneForGood || newerCommand === 'same';
    return { showFailure: !isGone, retry: isLate && !newerCommand, abandon };
  }
  // A record from before the command would offer the same command again.
  const isRecordNew = hasReachedState(record, target) || isOrderFailedReason(record) || isRecordCurrent;
  return {
    succeed: true,
    // Not after an error message: by then, staff have gone on to something else.
    runNextCommand: isResponseOk !== false && (isRecordNew || isGone || !!record || pollCount > 0),
    refetch: !!record && !isRecordNew,
    printReceipt: (isRecordNew || isLate) && !isGone,
    enableButtons: isRecordNew,
    showUnconfirmed: isLate && !isConfirmedByPolls && !isGone,
    finish: isGoneForGood || (isConfirmedByPolls ? isRecordNew : isLate),
  };
};

export const reduceCommandState = (state: CommandState, event: CommandEvent): CommandState => {
  const next = addEvent(state, event);
  const wanted = getSteps(next);
  const steps = getRecordKeys(wanted).filter((step) => wanted[step] && !state.pastSteps.includes(step));
  return { ...next, steps, pastSteps: [...state.pastSteps, ...steps] };
};
