import type { Action } from '@reduxjs/toolkit';
import { concat, mergeMap, NEVER, type Observable, race, take } from 'rxjs';

/**
 * Waits for the answer to a request about an order, or for its effect. An answer may hang where the connection broke for
 * a moment. The polls are back sooner: what they show counts, and nobody in the kitchen has to wait for the rest.
 */
export const answerOrEffect = (
  answer$: Observable<Action>,
  effect$: Observable<unknown>,
  succeed: () => Action[],
): Observable<Action> => race(answer$, concat(effect$, NEVER).pipe(take(1), mergeMap(succeed)));
