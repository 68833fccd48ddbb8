import { enumOf, intFrom, list, num, type Schema, text } from '@/api/contract/schema';
import { isRecord } from '@/foundation/collections/guards';
import { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import { sessionReducer } from '@/rdx/session/reducer';
import type { CredentialsSessionState, GenericSessionState, SessionSliceState } from '@/rdx/session/types';
import { type Reading, readMembers, type SavedFields } from './readMembers';

const accountId: Schema = {
  getStead: () => null,
  read: (value, at) =>
    value === null || typeof value === 'number' || typeof value === 'string' ? value : at.refuse('an id'),
};

/** Why a sign-in failed in the last run is no news in this one. */
const credentialsFields: SavedFields<Omit<CredentialsSessionState, 'authError' | 'abortAuthError'>> = {
  authRequestState: enumOf(NetworkRequestState),
  refreshToken: text,
  accessToken: text,
};

const genericFields: SavedFields<Omit<GenericSessionState, 'activeSessionType'>> = {
  userActivityTimestamp: num,
  userId: accountId,
  sessionId: text,
  providerIds: list(intFrom(1)),
};

export const readSavedSession = (saved: unknown): Reading<SessionSliceState> => {
  const defaults = sessionReducer(undefined, { type: '' });
  const { credentials, generic } = isRecord(saved) ? saved : {};
  const tokens = readMembers(credentials, defaults.credentials, credentialsFields);
  const facts = readMembers(generic, defaults.generic, genericFields);
  return { state: { credentials: tokens.state, generic: facts.state }, lost: [...tokens.lost, ...facts.lost] };
};
