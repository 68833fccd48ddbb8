import { config } from '@/config';
import { getDeviceId } from '@/foundation/device/deviceIdentity';
import type { AccountId, GenericSessionState } from '../types';

/** The account (the device while nobody is signed in), the kind of user and the Unix second: `42provider1700000000`. */
export const generateSessionId = (userId?: AccountId) =>
  `${userId || getDeviceId()}${config.userType}${Math.floor(Date.now() / 1000)}`;

/** A session id lives as long as staff do not leave the app alone for an hour. */
export const generateSessionIdIfNeeded = ({ sessionId, userActivityTimestamp, userId }: GenericSessionState) => {
  const isAlive = Date.now() - userActivityTimestamp < config.sessionIdValidityMilliseconds;
  return sessionId && isAlive ? sessionId : generateSessionId(userId);
};
