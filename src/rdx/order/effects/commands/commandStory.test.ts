/*
 * Plays sequences of news through `tell` and checks which new steps follow from each one. A row
 * starts with a fresh story that aims at "preparing", and its news build on each other, so a row
 * can't be reordered without changing what is expected. An empty string means that the news call
 * for no step that wasn't taken before. A second table checks which errors count as a command that
 * wasn't needed.
 */
import { HttpStatusError, ServerResponseError } from '@/api/http/errors';
import { beginStory, isNoOpStateTransitionError, type News, tell } from './commandStory';

/**
 * An empty reply is enough, because `learn` only looks at whether the news has the key `reply`.
 */
const yes: News = { reply: {} };
/**
 * Counts as taken, and also as shown by the polls. That is why three old polls after it never lead
 * to "doubt".
 */
const needless: News = { error: new ServerResponseError({ code: 9019, message: 'ALREADY_IN_THIS_STATE' }, '') };
/**
 * Sets `isTaken` to false, but a later record in the target state still brings "succeed". Only
 * "goOn" stays out then.
 */
const lost: News = { error: new Error('offline') };
/**
 * Hasn't reached "preparing" and may be from before the command, so after a success it leads to
 * "askAgain" and wakes no buttons.
 */
const oldRecord: News = { record: 'waiting_confirmation', isRecordSure: false };
/**
 * Proves the effect even if no answer ever came: `isSeen` becomes true and stays so when an older
 * record follows.
 */
const newRecord: News = { record: 'preparing', isRecordSure: false };
/**
 * The same state as in `oldRecord`, but it can't be from before the command. It therefore wakes
 * the buttons although the target isn't reached.
 */
const sureRecord: News = { record: 'waiting_confirmation', isRecordSure: true };
/**
 * Counts only once the outcome is known. After "yes", three of these raise `polls` to 3, which
 * equals `MAX_POLLS`, and the third brings "doubt" and "free".
 */
const oldPoll: News = { polled: 'waiting_confirmation' };
/**
 * Shows the effect, but doesn't free the order alone: that also takes a new or sure record.
 * Without a record, the third one still brings "settle".
 */
const newPoll: News = { polled: 'preparing' };
/**
 * Before the outcome is known, `polls` stays 0, so this isn't final yet. The next one after the
 * answer makes it 1 and ends the story.
 */
const gone: News = { polled: 'gone' };
/**
 * Ends a failed story at once with "leave", since the newer command has taken over the same
 * target.
 */
const again: News = { newerCommand: 'same' };
/**
 * Only keeps a failed command from being tried again. The story goes on, because a record may
 * still show the effect.
 */
const other: News = { newerCommand: 'other' };

/** An acceptance. Each of the news stands with the steps that follow from it. */
test.each<[string, [News, string][]]>([
  [
    'all goes well',
    [
      [yes, 'succeed'],
      [newRecord, 'goOn settle wakeButtons'],
      [newPoll, 'free'],
    ],
  ],
  [
    'records lag behind the polls: the order is not free before it offers something else',
    [
      [yes, 'succeed'],
      [oldRecord, 'goOn askAgain'],
      [newPoll, ''],
      [oldRecord, ''],
      [newPoll, ''],
      [newRecord, 'settle wakeButtons free'],
    ],
  ],
  [
    'a record is older than the one before it',
    [
      [yes, 'succeed'],
      [newRecord, 'goOn settle wakeButtons'],
      [oldRecord, 'askAgain'],
      [newPoll, ''],
      [newRecord, 'free'],
    ],
  ],
  [
    'no record can be had: the receipt does not wait for it, the buttons do',
    [
      [yes, 'succeed'],
      [newPoll, 'goOn'],
      [newPoll, ''],
      [newPoll, 'settle'],
      [newPoll, ''],
      [newRecord, 'wakeButtons free'],
    ],
  ],
  [
    'its payment, or its state, has gone on from there and back before a record could be had',
    [
      [yes, 'succeed'],
      [newPoll, 'goOn'],
      [newPoll, ''],
      [newPoll, 'settle'],
      [oldRecord, 'askAgain'],
      [newPoll, ''],
      [sureRecord, 'wakeButtons free'],
    ],
  ],
  [
    'the polls never show it',
    [
      [yes, 'succeed'],
      [newRecord, 'goOn settle wakeButtons'],
      [oldPoll, ''],
      [oldPoll, ''],
      [oldPoll, 'doubt free'],
    ],
  ],
  [
    'the order already was there, and the polls have nothing new to tell',
    [
      [needless, 'succeed'],
      [oldPoll, 'goOn'],
      [oldPoll, ''],
      [oldPoll, 'settle'],
      [newRecord, 'wakeButtons free'],
    ],
  ],
  [
    'the answer hangs, and comes when all is over',
    [
      [newPoll, ''],
      [newRecord, 'succeed goOn settle wakeButtons free'],
    ],
  ],
  [
    'the answer gets lost',
    [
      [lost, 'complain'],
      [oldRecord, ''],
      [newPoll, ''],
      [newRecord, 'succeed settle wakeButtons free'],
    ],
  ],
  [
    'the command gets lost, until staff try again',
    [
      [lost, 'complain'],
      [oldPoll, ''],
      [oldPoll, ''],
      [oldPoll, 'tryAgain'],
      [again, 'leave'],
    ],
  ],
  [
    'the command gets lost, and staff want something else',
    [
      [lost, 'complain'],
      [other, ''],
      [oldPoll, ''],
      [oldPoll, ''],
      [oldPoll, ''],
    ],
  ],
  [
    'the order fails afterwards',
    [
      [yes, 'succeed'],
      [{ polled: 'failed' }, 'goOn'],
      [{ record: 'failed', isRecordSure: false }, 'settle wakeButtons free'],
    ],
  ],
  [
    'the order is gone before the answer',
    [
      [gone, ''],
      [yes, 'succeed goOn'],
      [gone, 'free'],
    ],
  ],
  [
    'the order is gone when the polls should have shown it',
    [
      [yes, 'succeed'],
      [oldPoll, 'goOn'],
      [oldPoll, ''],
      [gone, 'free'],
    ],
  ],
  [
    'the order is gone before the command fails',
    [
      [gone, ''],
      [lost, ''],
      [gone, 'leave'],
    ],
  ],
  [
    'one answer lacks the order by mistake, and the command fails',
    [
      [gone, ''],
      [lost, ''],
      [oldPoll, 'complain'],
    ],
  ],
  [
    'one answer lacks the order by mistake',
    [
      [gone, ''],
      [yes, 'succeed goOn'],
      [oldPoll, ''],
      [oldRecord, 'askAgain'],
      [newPoll, ''],
      [newRecord, 'settle wakeButtons free'],
    ],
  ],
])('%s', (_case, happened) => {
  // The story is carried from one news to the next, as `pastSteps` must grow for a step not to
  // appear twice.
  let story = beginStory('preparing');
  const steps = happened.map(([news]) => {
    story = tell(story, news);
    // The joined text checks the order of the steps as well as their presence.
    return story.steps.join(' ');
  });
  expect(steps).toEqual(happened.map(([, expected]) => expected));
});

// Either the code or the name of a platform error is enough. The same name in the body of a plain
// HTTP error doesn't count, since that isn't an answer of the platform itself.
test.each([
  ['its code', new ServerResponseError({ code: 9019, message: 'Other' }, ''), true],
  ['its name', new ServerResponseError({ code: 1, message: 'DUPLICATE_STATE_TRANSITION' }, ''), true],
  ['another refusal', new ServerResponseError({ code: 9002, message: 'INVALID_TRANSITION' }, ''), false],
  ['a gateway', new HttpStatusError({ status: 502, headers: new Headers(), body: 'ALREADY_IN_THIS_STATE' }), false],
])('knows by %s whether a command was needless', (_case, error, expected) => {
  expect(isNoOpStateTransitionError(error)).toBe(expected);
});
