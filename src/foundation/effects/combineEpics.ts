import type { Epic, StateObservable } from 'redux-observable';
import { EMPTY, Observable, type Subscriber } from 'rxjs';
import { logger } from '@/foundation/logger';

/**
 * Joins effect handlers so that none can harm another: an error ends only the work that it interrupted, and the
 * handler listens again. A handler that fails while it is being set up is left out, since it would fail without end.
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
  if (hasFailed) return;
  // Runs last, once all that the handler had begun is over.
  listener.add(() => hasFailed && listen(output$, subscriber));
  subscriber.add(listener);
};
