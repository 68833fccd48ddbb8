import { type Action, createAction } from '@reduxjs/toolkit';
import { StateObservable } from 'redux-observable';
import { map, merge, NEVER, Observable, Subject, startWith } from 'rxjs';
import { logger } from '@/foundation/logger';
import { combineEpics } from './combineEpics';

const fine = createAction('fine');
const fatal = createAction('fatal');

type TestEpic = (action$: Observable<Action>) => Observable<Action>;

const refuse = (action: Action) => {
  if (fatal.match(action)) throw new Error('Refused');
  return action;
};

/** Runs the epics together with one that always works, and records the actions that they emit. */
const start = (...epics: TestEpic[]) => {
  const action$ = new Subject<Action>();
  const log: string[] = [];
  const outcome$ = combineEpics(...epics, () => action$)(action$, new StateObservable(NEVER, {}), undefined);
  const subscription = outcome$.subscribe(({ type }) => log.push(type));
  return { action$, log, subscription };
};

beforeEach(() => jest.spyOn(logger, 'error').mockImplementation());
afterEach(() => jest.restoreAllMocks());

test('a failing epic first cancels its running work, and is then subscribed again', () => {
  const work$ = new Observable<Action>(() => {
    log.push('begin');
    return () => log.push('end');
  });
  const log: string[] = [];
  const app = start((action$) => merge(work$, action$.pipe(map(refuse))));
  for (const action of [fine(), fatal(), fine()]) app.action$.next(action);
  expect(log).toEqual(['begin', 'end', 'begin']);
  expect(app.log).toEqual(['fine', 'fine', 'fatal', 'fine', 'fine']);
  app.subscription.unsubscribe();
  expect(log.at(-1)).toBe('end');
  expect(app.action$.observed).toBe(false);
});

test.each<[string, TestEpic, number]>([
  ["can't be set up is left out", () => refuse(fatal()) && NEVER, 1],
  [
    'fails as soon as it is subscribed is retried after a pause',
    (action$) => action$.pipe(startWith(fatal()), map(refuse)),
    2,
  ],
])('an epic that %s', (_, epic, attempts) => {
  jest.useFakeTimers();
  const { action$, log } = start(epic);
  action$.next(fine());
  expect(log).toEqual(['fine']);
  expect(logger.error).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(5000);
  expect(logger.error).toHaveBeenCalledTimes(attempts);
  jest.useRealTimers();
});
