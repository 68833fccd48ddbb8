import { combineEpics } from '@/foundation/effects/combineEpics';
import {
  endSessionEpic,
  gracefulLogoutEpic,
  logoutAndRestartAppEpic,
  logoutEpic,
  stopForegroundServiceOnLogoutEpic,
} from './logout';
import { redirectAuthAbortEpic, restoreSessionEpic, updateAccessTokenEpic } from './renewal';
import { signInEpic, startForegroundServiceOnLoginEpic } from './signIn';

/** The session, from the sign-in to the logout. */
export const sessionEpic = combineEpics(
  signInEpic,
  startForegroundServiceOnLoginEpic,
  updateAccessTokenEpic,
  restoreSessionEpic,
  redirectAuthAbortEpic,
  gracefulLogoutEpic,
  endSessionEpic,
  logoutEpic,
  stopForegroundServiceOnLogoutEpic,
  logoutAndRestartAppEpic,
);
