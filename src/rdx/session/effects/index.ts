import { combineEpics } from '@/foundation/effects/combineEpics';
import { credentialsEpic } from './credentialsEpic';
import { genericSessionEpic } from './genericSessionEpic';
import { gracefulLogoutEpic, logoutEpic, stopForegroundServiceOnLogoutEpic } from './logout';
import { logoutAndRestartAppEpic } from './logoutAndRestartAppEpic';
import { redirectAuthAbortEpic } from './redirectAuthAbortEpic';
import { requestAuthFailEpic, requestAuthStartEpic, startForegroundServiceOnLoginEpic } from './signIn';

/** The session: what the app does around signing in and out, then the sign-in and the logout themselves. */
export const sessionEpic = combineEpics(
  requestAuthStartEpic,
  requestAuthFailEpic,
  redirectAuthAbortEpic,
  logoutEpic,
  logoutAndRestartAppEpic,
  startForegroundServiceOnLoginEpic,
  stopForegroundServiceOnLogoutEpic,
  gracefulLogoutEpic,
  credentialsEpic,
  genericSessionEpic,
);
