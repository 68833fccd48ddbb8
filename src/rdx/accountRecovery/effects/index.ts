import { combineEpics } from '@/foundation/effects/combineEpics';
import {
  authenticateWithGeneratedCredentialsEpic,
  cleanupEpic,
  generateCredentialsEpic,
  logAccountRecoverySuccessEpic,
  redirectOnAccountGenInvalidPin,
} from './accountEpics';
import { generatePinEpic, validatePinEpic } from './pinEpics';

/** From a forgotten password to the orders: a PIN by mail, a new password, and the sign-in with it. */
export const accountRecoveryEpics = combineEpics(
  generatePinEpic,
  validatePinEpic,
  generateCredentialsEpic,
  authenticateWithGeneratedCredentialsEpic,
  redirectOnAccountGenInvalidPin,
  logAccountRecoverySuccessEpic,
  cleanupEpic,
);
