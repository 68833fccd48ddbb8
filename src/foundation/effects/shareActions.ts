import { type Observable, Subject } from 'rxjs';

/**
 * Subscribes to the action stream once for all epics. The stream of the middleware schedules each action separately
 * for every subscriber, and there are more than a hundred.
 */
export const shareActions = <Action>(action$: Observable<Action>): Observable<Action> => {
  const shared$ = new Subject<Action>();
  action$.subscribe(shared$);
  return shared$;
};
