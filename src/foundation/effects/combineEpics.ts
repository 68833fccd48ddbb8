import type { Epic, StateObservable } from 'redux-observable';
import { catchError, EMPTY, merge, type Observable } from 'rxjs';
import { logger } from '@/foundation/logger';

/**
 * Joins effect handlers so that none can harm another: an error ends only the work that it interrupted, and the
 * handler listens again. A handler that throws while it is being set up is left out, since calling it anew would throw
 * without end.
 */
export const combineEpics =
  <Input, Output extends Input, State, Services>(
    ...epics: Epic<Input, Output, State, Services>[]
  ): Epic<Input, Output, State, Services> =>
  (action$, state$, services) =>
    merge(...epics.map((epic) => guard(epic, action$, state$, services)));

const guard = <Input, Output extends Input, State, Services>(
  epic: Epic<Input, Output, State, Services>,
  action$: Observable<Input>,
  state$: StateObservable<State>,
  services: Services,
): Observable<Output> => {
  try {
    return epic(action$, state$, services).pipe(
      catchError((error, again) => {
        logger.error('An effect handler failed and listens again.', error);
        return again;
      }),
    );
  } catch (error) {
    logger.error('An effect handler could not be set up.', error);
    return EMPTY;
  }
};
