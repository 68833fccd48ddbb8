import type { Epic, StateObservable } from 'redux-observable';
import { EMPTY, Observable, type Subscriber, timer } from 'rxjs';
import { logger } from '@/foundation/logger';

/**
 * Joins effect handlers so that none can harm another: an error ends only the work that it interrupted, and the
 * handler listens again. One that can't even be set up is left out.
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
    logger.error('An effect handler could not be set up.', error);
    return EMPTY;
  }
};

/** A handler that fails as soon as it listens, perhaps at what the store holds just now, would do so without end. */
const PAUSE_MS = 5000;

/** By hand: there are more than a hundred handlers, and operators would double what it takes to start and to reach each. */
const listen = <Output>(output$: Observable<Output>, subscriber: Subscriber<Output>) => {
  let hasFailed = false;
  const listener = output$.subscribe({
    next: (action) => subscriber.next(action),
    error: (error) => {
      hasFailed = true;
      logger.error('An effect handler failed.', error);
    },
  });
  if (hasFailed) return void subscriber.add(timer(PAUSE_MS).subscribe(() => listen(output$, subscriber)));
  // Runs last, once all that the handler had begun is over.
  listener.add(() => hasFailed && listen(output$, subscriber));
  subscriber.add(listener);
};
