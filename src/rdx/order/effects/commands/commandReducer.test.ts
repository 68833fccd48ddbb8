import { HttpStatusError, ServerResponseError } from '@/api/http/errors';
import {
  type CommandEvent,
  createCommandState,
  isNoOpStateTransitionError,
  reduceCommandState,
} from './commandReducer';

// Staff accept an order, which takes it from "waiting_confirmation" (old) to "preparing" (new). These events can follow:
const success: CommandEvent = { reply: {} };
const alreadyAccepted: CommandEvent = {
  error: new ServerResponseError({ code: 9019, message: 'ALREADY_IN_THIS_STATE' }, ''),
};
/** The platform may have accepted the order all the same. */
const connectionLost: CommandEvent = { error: new Error('offline') };
const oldRecord: CommandEvent = { record: 'waiting_confirmation', isRecordCurrent: false };
const newRecord: CommandEvent = { record: 'preparing', isRecordCurrent: false };
/** Requested so late that it can't be older than the command: the order really is in its old state again. */
const currentRecord: CommandEvent = { record: 'waiting_confirmation', isRecordCurrent: true };
const oldPoll: CommandEvent = { polled: 'waiting_confirmation' };
const newPoll: CommandEvent = { polled: 'preparing' };
const pollWithoutOrder: CommandEvent = { polled: 'gone' };
const sameCommand: CommandEvent = { newerCommand: 'same' };
const otherCommand: CommandEvent = { newerCommand: 'other' };

/** What happens, from top to bottom: each event, and the steps that the app takes because of it. */
test.each<[string, [CommandEvent, string][]]>([
  [
    'everything works',
    [
      [success, 'succeed'],
      [newRecord, 'runNextCommand printReceipt enableButtons'],
      [newPoll, 'finish'],
    ],
  ],
  [
    'records lag behind the polls: the order accepts no command before its buttons are new',
    [
      [success, 'succeed'],
      [oldRecord, 'runNextCommand refetch'],
      [newPoll, ''],
      [oldRecord, ''],
      [newPoll, ''],
      [newRecord, 'printReceipt enableButtons finish'],
    ],
  ],
  [
    'an old record arrives after the new one',
    [
      [success, 'succeed'],
      [newRecord, 'runNextCommand printReceipt enableButtons'],
      [oldRecord, 'refetch'],
      [newPoll, ''],
      [newRecord, 'finish'],
    ],
  ],
  [
    'the order cannot be fetched for a while: the receipt does not wait for it, the buttons do',
    [
      [success, 'succeed'],
      [newPoll, 'runNextCommand'],
      [newPoll, ''],
      [newPoll, 'printReceipt'],
      [newPoll, ''],
      [newRecord, 'enableButtons finish'],
    ],
  ],
  [
    'before the order could be fetched, it (or its payment) has returned to its old state',
    [
      [success, 'succeed'],
      [newPoll, 'runNextCommand'],
      [newPoll, ''],
      [newPoll, 'printReceipt'],
      [oldRecord, 'refetch'],
      [newPoll, ''],
      [currentRecord, 'enableButtons finish'],
    ],
  ],
  [
    'the polls never show the new state',
    [
      [success, 'succeed'],
      [newRecord, 'runNextCommand printReceipt enableButtons'],
      [oldPoll, ''],
      [oldPoll, ''],
      [oldPoll, 'showUnconfirmed finish'],
    ],
  ],
  [
    'the order was already accepted, so the polls have nothing new',
    [
      [alreadyAccepted, 'succeed'],
      [oldPoll, 'runNextCommand'],
      [oldPoll, ''],
      [oldPoll, 'printReceipt'],
      [newRecord, 'enableButtons finish'],
    ],
  ],
  [
    'the response hangs, and the command finishes without it',
    [
      [newPoll, ''],
      [newRecord, 'succeed runNextCommand printReceipt enableButtons finish'],
    ],
  ],
  [
    'the platform accepts the order, but its response gets lost',
    [
      [connectionLost, 'showFailure'],
      [oldRecord, ''],
      [newPoll, ''],
      [newRecord, 'succeed printReceipt enableButtons finish'],
    ],
  ],
  [
    'the command gets lost, and staff send it again',
    [
      [connectionLost, 'showFailure'],
      [oldPoll, ''],
      [oldPoll, ''],
      [oldPoll, 'retry'],
      [sameCommand, 'abandon'],
    ],
  ],
  [
    'the command gets lost, and staff send another one',
    [
      [connectionLost, 'showFailure'],
      [otherCommand, ''],
      [oldPoll, ''],
      [oldPoll, ''],
      [oldPoll, ''],
    ],
  ],
  [
    'the order fails afterwards',
    [
      [success, 'succeed'],
      [{ polled: 'failed' }, 'runNextCommand'],
      [{ record: 'failed', isRecordCurrent: false }, 'printReceipt enableButtons finish'],
    ],
  ],
  [
    'the order is gone before the response',
    [
      [pollWithoutOrder, ''],
      [success, 'succeed runNextCommand'],
      [pollWithoutOrder, 'finish'],
    ],
  ],
  [
    'the order is gone before the polls show the new state',
    [
      [success, 'succeed'],
      [oldPoll, 'runNextCommand'],
      [oldPoll, ''],
      [pollWithoutOrder, 'finish'],
    ],
  ],
  [
    'the order is gone before the command fails',
    [
      [pollWithoutOrder, ''],
      [connectionLost, ''],
      [pollWithoutOrder, 'abandon'],
    ],
  ],
  [
    'one poll lacks the order by mistake, and the command fails',
    [
      [pollWithoutOrder, ''],
      [connectionLost, ''],
      [oldPoll, 'showFailure'],
    ],
  ],
  [
    'one poll lacks the order by mistake',
    [
      [pollWithoutOrder, ''],
      [success, 'succeed runNextCommand'],
      [oldPoll, ''],
      [oldRecord, 'refetch'],
      [newPoll, ''],
      [newRecord, 'printReceipt enableButtons finish'],
    ],
  ],
])('%s', (_case, rows) => {
  let state = createCommandState('preparing');
  const steps = rows.map(([event]) => {
    state = reduceCommandState(state, event);
    return state.steps.join(' ');
  });
  expect(steps).toEqual(rows.map(([, expected]) => expected));
});

test.each([
  ['the known code', new ServerResponseError({ code: 9019, message: 'Other' }, ''), true],
  ['a known message', new ServerResponseError({ code: 1, message: 'DUPLICATE_STATE_TRANSITION' }, ''), true],
  ['another message', new ServerResponseError({ code: 9002, message: 'INVALID_TRANSITION' }, ''), false],
  [
    "the message in a gateway's response",
    new HttpStatusError({ status: 502, headers: new Headers(), body: 'ALREADY_IN_THIS_STATE' }),
    false,
  ],
])('an error with %s shows whether the order already was in the new state', (_case, error, expected) => {
  expect(isNoOpStateTransitionError(error)).toBe(expected);
});
