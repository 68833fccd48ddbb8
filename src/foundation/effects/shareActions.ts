import { type Observable, Subject } from 'rxjs';

/**
 * Brings each action to all handlers in one go. From the middleware itself, every single listener gets it by a queue entry
 * of its own, and there are more than a hundred.
 */
export const shareActions = <Action>(action$: Observable<Action>): Observable<Action> => {
  const shared$ = new Subject<Action>();
  action$.subscribe(shared$);
  return shared$;
};
