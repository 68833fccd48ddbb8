import type { Action } from '@reduxjs/toolkit';
import { ignoreElements, type Observable, tap } from 'rxjs';
import { guardIsE2E } from '@/config';
import { logger } from '@/foundation/logger';
import { ActionRules } from './ActionRules';
import { initBugsnag } from './initBugsnag';
import { initSentry } from './initSentry';
import type { ErrorManager, ErrorManagerSettings } from './types';

/** Starts both crash reporters and gives what steers them, with the effect handler that logs the store's actions. */
export const createErrorManager = (settings: ErrorManagerSettings) => {
  const isDevMode = guardIsE2E();
  const sentry = initSentry(settings.sentry, isDevMode);
  const bugsnag = initBugsnag(settings.bugsnag, isDevMode);
  const rules = new ActionRules();

  const manager: ErrorManager = {
    start: () => bugsnag.startSession(),
    setUserData(user) {
      sentry.setUser(user);
      bugsnag.setUser(user);
    },
    setActionsToBlacklist: (types) => rules.setBlacklist(types),
    setActionsToIncludePayload: (types) => rules.setPayloadList(types),
  };

  const logAction = (action: Action) => {
    const description = rules.describe(action);
    if (description) logger.info(action.type, description, 'storeAction');
  };
  return { manager, epic: (action$: Observable<Action>) => action$.pipe(tap(logAction), ignoreElements()) };
};
