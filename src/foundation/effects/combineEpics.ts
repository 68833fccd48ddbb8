import type { Epic, StateObservable } from 'redux-observable';
import { EMPTY, Observable, type Subscriber, timer } from 'rxjs';
import { logger } from '@/foundation/logger';

/**
 * Combines epics so that an error in one doesn't stop the others: the failed epic is subscribed again. An epic that can't even
 * be set up is left out.
 */
export const combineEpics =
  <Input, Output extends Input, State, Services>(
    ...epics: Epic<Input, Output, State, Services>[]
  ): Epic<Input, Output, State, Services> =>
  (action$, state$, services) => {
    const outputs = epics.map((epic) => setUp(epic, action$, state$, services));
    return new Observable((subscriber) => {
      for (const output$ of outputs) listen(output$, subscriber);
    });
  };

const setUp = <Input, Output extends Input, State, Services>(
  epic: Epic<Input, Output, State, Services>,
  action$: Observable<Input>,
  state$: StateObservable<State>,
  services: Services,
): Observable<Output> => {
  try {
    return epic(action$, state$, services);
  } catch (error) {
    logger.error('An epic could not be set up.', error);
    return EMPTY;
  }
};

/**
 * An epic may fail as soon as it is subscribed, for instance because of what is in the store. Without a pause before
 * the next attempt, it would fail in an endless loop.
 */
const RETRY_DELAY_MS = 5000;

/**
 * Written without RxJS operators: with more than a hundred epics, these would double the time to start them and to
 * pass on each action.
 */
const listen = <Output>(output$: Observable<Output>, subscriber: Subscriber<Output>) => {
  let hasFailed = false;
  const listener = output$.subscribe({
    next: (action) => subscriber.next(action),
    error: (error) => {
      hasFailed = true;
      logger.error('An epic failed.', error);
    },
  });
  if (hasFailed) return void subscriber.add(timer(RETRY_DELAY_MS).subscribe(() => listen(output$, subscriber)));
  // Added last, so that it runs after everything that the epic had started is cancelled.
  listener.add(() => hasFailed && listen(output$, subscriber));
  subscriber.add(listener);
};
