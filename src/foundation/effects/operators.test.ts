import { type Action, createAction } from '@reduxjs/toolkit';
import { EMPTY, NEVER, type Observable, of, Subject, timer } from 'rxjs';
import { throttleByGroup, waitForAllOf, waitForOneOf } from './operators';

const first = createAction('first');
const second = createAction('second');

/** Sends a script of [time, action] pairs through an operator, and records when it emits what, and when it completes. */
const run = (
  operator: (action$: Observable<Action>) => Observable<unknown>,
  script: [number, Action][],
  end = 5000,
) => {
  const action$ = new Subject<Action>();
  const start = Date.now();
  const log: [number, unknown][] = [];
  const note = (value: unknown) => log.push([Date.now() - start, value]);
  operator(action$).subscribe({ next: note, complete: () => note('end') });
  for (const [time, action] of script) setTimeout(() => action$.next(action), time);
  jest.advanceTimersByTime(end);
  return log;
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

describe('waiting for other work', () => {
  const answer = { emitOnSuccess: true, emitOnTimeout: false };

  test.each<[string, ReturnType<typeof waitForOneOf>, [number, Action][], unknown[]]>([
    [
      'one of two arrives',
      waitForOneOf([first, second], 1000, answer),
      [[300, second()]],
      [
        [300, true],
        [300, 'end'],
      ],
    ],
    [
      'nothing arrives',
      waitForOneOf(first, 1000, answer),
      [[300, second()]],
      [
        [1000, false],
        [1000, 'end'],
      ],
    ],
    ['without an output it only completes', waitForOneOf(first, 1000), [[300, first()]], [[300, 'end']]],
    [
      'one output for success and timeout',
      waitForOneOf(first, 1000, { emitOnComplete: () => 'over' }),
      [],
      [
        [1000, 'over'],
        [1000, 'end'],
      ],
    ],
    [
      'all arrive, in any order',
      waitForAllOf([first, second], 1000, answer),
      [
        [100, second()],
        [200, second()],
        [300, first()],
      ],
      [
        [300, true],
        [300, 'end'],
      ],
    ],
    [
      'one of them is missing',
      waitForAllOf([first, second], 1000, answer),
      [
        [100, first()],
        [200, first()],
      ],
      [
        [1000, false],
        [1000, 'end'],
      ],
    ],
    ['an empty list has nothing to wait for', waitForAllOf([], 1000, answer), [], [[0, 'end']]],
    [
      "an output that takes too long is replaced by the timeout's",
      waitForOneOf<unknown>(first, 1000, { emitOnSuccess: timer(900), emitOnTimeout: 'late' }),
      [[300, first()]],
      [
        [1000, 'late'],
        [1000, 'end'],
      ],
    ],
  ])('%s', (_, operator, script, expected) => {
    expect(run(operator, script)).toEqual(expected);
  });

  test('unsubscribes when it is done', () => {
    const action$ = new Subject<Action>();
    waitForAllOf([first, second], 1000)(action$).subscribe();
    expect(action$.observed).toBe(true);
    jest.advanceTimersByTime(1000);
    expect(action$.observed).toBe(false);
  });

  test('emits all values of an output that is a stream', () => {
    expect(run(waitForOneOf(first, 1000, { emitOnSuccess: of(1, 2) }), [[0, first()]])).toEqual([
      [0, 1],
      [0, 2],
      [0, 'end'],
    ]);
    expect(run(waitForOneOf(first, 1000, { emitOnSuccess: NEVER, emitOnTimeout: EMPTY }), [[0, first()]])).toEqual([
      [1000, 'end'],
    ]);
  });
});

describe('throttling by group', () => {
  const keyed = createAction<string>('keyed');
  const byKey = (action: Action) => (keyed.match(action) ? action.payload : '');

  test('each key has a window of its own', () => {
    const script: [number, Action][] = [
      [0, keyed('A')],
      [100, keyed('B')],
      [300, keyed('A')],
      [1200, keyed('A')],
    ];
    expect(run(throttleByGroup(byKey, 1000), script).map(([time]) => time)).toEqual([0, 100, 1200]);
  });

  test('an expired group starts again', () => {
    const script: [number, Action][] = [
      [0, keyed('A')],
      [600, keyed('A')],
    ];
    expect(run(throttleByGroup(byKey, 1000, { groupExpiryMillis: 500 }), script)).toHaveLength(2);
  });
});
