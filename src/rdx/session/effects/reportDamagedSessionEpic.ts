import { ignoreElements, tap } from 'rxjs';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import { readSavedSession, savedSessionOf } from '../reducers/readSavedSession';

/** Names what was lost, without its value: that may be half a token. */
export const reportDamagedSessionEpic: AppEpic = (action$) =>
  action$.pipe(
    tap((action) => {
      const saved = savedSessionOf(action);
      if (saved === undefined) return;
      const { lost } = readSavedSession(saved);
      if (lost.length > 0) logger.error('The saved session was damaged. What was sound is kept.', { lost });
    }),
    ignoreElements(),
  );
