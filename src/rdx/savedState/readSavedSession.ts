import { enumOf, intFrom, list, num, type Schema, text } from '@/api/contract/schema';
import { isRecord } from '@/foundation/collections/guards';
import { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import { sessionReducer } from '@/rdx/session/reducer';
import {
  type CredentialsSessionState,
  type GenericSessionState,
  type SessionSliceState,
  SessionType,
} from '@/rdx/session/types';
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

const genericFields: SavedFields<GenericSessionState> = {
  userActivityTimestamp: num,
  userId: accountId,
  sessionId: text,
  activeSessionType: enumOf(SessionType),
  providerIds: list(intFrom(1)),
};

/** Staff stay signed in as long as the token is there: it can only have come from a sign-in with credentials. */
export const readSavedSession = (saved: unknown): Reading<SessionSliceState> => {
  const defaults = sessionReducer(undefined, { type: '' });
  const { credentials, generic } = isRecord(saved) ? saved : {};
  const tokens = readMembers(credentials, defaults.credentials, credentialsFields);
  const facts = readMembers(generic, defaults.generic, genericFields);
  const type = tokens.state.refreshToken && { activeSessionType: SessionType.credentials };
  return {
    state: { credentials: tokens.state, generic: { ...type, ...facts.state } },
    lost: [...tokens.lost, ...facts.lost],
  };
};
