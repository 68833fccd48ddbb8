import type { Action } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';
import { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import { type CredentialsSessionState, type GenericSessionState, type SessionSliceState, SessionType } from '../types';

type Checks<Branch> = { [Member in keyof Branch]-?: (value: unknown) => boolean };

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
const isText = (value: unknown) => typeof value === 'string';
const isNumber = (value: unknown) => typeof value === 'number';
const isMemberOf = (names: object) => (value: unknown) => typeof value === 'string' && Object.hasOwn(names, value);

const credentialsChecks: Checks<CredentialsSessionState> = {
  authRequestState: isMemberOf(NetworkRequestState),
  refreshToken: isText,
  accessToken: isText,
  authError: isRecord,
  abortAuthError: isRecord,
};

const genericChecks: Checks<GenericSessionState> = {
  userActivityTimestamp: isNumber,
  userId: (value) => value === null || isText(value) || isNumber(value),
  sessionId: isText,
  activeSessionType: isMemberOf(SessionType),
};

/** The defaults, with every sound member of what was saved laid over them; and the names of what was lost. */
const readBranch = <Branch extends object>(saved: unknown, defaults: Branch, checks: Checks<Branch>) => {
  const members = isRecord(saved) ? saved : {};
  const isSound = (name: string) => checks[name as keyof Branch](members[name]);
  const known = Object.keys(checks).filter((name) => members[name] !== undefined);
  const missing = Object.keys(defaults).filter((name) => !known.includes(name));
  const sound = Object.fromEntries(known.filter(isSound).map((name) => [name, members[name]]));
  return { branch: { ...defaults, ...sound }, lost: [...missing, ...known.filter((name) => !isSound(name))] };
};

/** Takes over what is usable of the session that the last run saved. */
export const readSavedSession = (saved: unknown): { session: SessionSliceState; lost: string[] } => {
  const { credentials, generic } = isRecord(saved) ? saved : {};
  const { branch: tokens, lost: lostTokens } = readBranch(
    credentials,
    { authRequestState: 'unset' },
    credentialsChecks,
  );
  const { branch: facts, lost: lostFacts } = readBranch(generic, { userActivityTimestamp: Date.now() }, genericChecks);
  // Staff stay signed in as long as the token is there: it can only have come from a sign-in with credentials.
  if (tokens.refreshToken) facts.activeSessionType ??= SessionType.credentials;
  return { session: { credentials: tokens, generic: facts }, lost: [...lostTokens, ...lostFacts] };
};

/** What the last run saved of the session, when this action brings the saved state back. */
export const savedSessionOf = (action: Action): unknown =>
  action.type === REHYDRATE && 'payload' in action && isRecord(action.payload) ? action.payload.session : undefined;
