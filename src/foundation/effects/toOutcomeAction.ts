import type { Action } from '@reduxjs/toolkit';
import { catchError, defer, map, type Observable, of } from 'rxjs';
import { logger } from '@/foundation/logger';

interface Outcomes<Reply> {
  success: (reply: Reply) => Action;
  failure: (error: unknown) => Action;
}

/** Sends a request and emits its success or failure action. A failure is only logged if there is a `failureMessage`. */
export const toOutcomeAction = <Reply>(
  { success, failure }: Outcomes<Reply>,
  send: () => Promise<Reply>,
  failureMessage?: string,
): Observable<Action> =>
  defer(send).pipe(
    map((reply) => success(reply)),
    catchError((error) => {
      if (failureMessage) logger.error(failureMessage, error, 'xhrRes');
      return of(failure(error));
    }),
  );
