/*
 * Turns requests for a code, a voice call and the confirmation of a code into calls of the
 * platform, and emits each outcome as an action. A sign-in starts with the code request, whose
 * success puts the phone number and the hash token into the state. The other two epics read both
 * from there, so they fail when no code has been requested. A new code request or a completed
 * logout drops a confirmation or call that is still pending.
 */
import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { switchMap, takeUntil } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { logoutAsync } from '@/rdx/session/actions';
import { fetchTokens } from '@/rdx/session/effects/signIn';
import { PhoneAuthActions } from '../actions';
import { PhoneAuthSelectors } from '../selectors';
import { requireMember } from './requireMember';

const { phoneAuthRequestCodeAsync, phoneAuthConfirmCodeAsync, phoneAuthVoiceCallAsync } = PhoneAuthActions;

/** These actions make the previous code invalid, and cancel the pending requests with it. */
const codeReplaced = [phoneAuthRequestCodeAsync.request, logoutAsync.success];

/**
 * Reads the state at the moment of the call, so it sees the latest code. Both callers run it
 * inside an async function, which turns the throw into a rejected promise and so into a failure
 * action instead of an error that ends the epic's stream.
 */
const requireSentCode = ({ value: state }: StateObservable<RootState>) => {
  const phone = PhoneAuthSelectors.selectPhoneNumber(state);
  const hashToken = PhoneAuthSelectors.selectVerificationCodeHashToken(state);
  if (!phone || !hashToken) throw new Error('phone or verification_code_hash_token are missing');
  return { phone, verification_code_hash_token: hashToken };
};

const phoneAuthRequestCodeEpic: AppEpic = (action$, _, { sessionDependencies }) => {
  const platform = requireMember(sessionDependencies, 'phoneAuth');
  const sendCode = async (phone: string) => {
    const reply = await platform.startAuthentication({ phone });
    // The number travels with its hash token, so the reducer stores the pair in one step and a
    // confirmation can't combine the token with another number.
    return { phone, verificationCodeHashToken: reply.verification_code_hash_token };
  };
  return action$.pipe(
    actionFilter(phoneAuthRequestCodeAsync.request),
    switchMap(({ payload }) => toOutcomeAction(phoneAuthRequestCodeAsync, () => sendCode(payload))),
  );
};

const phoneAuthConfirmCodeEpic: AppEpic = (action$, state$, { sessionDependencies }) => {
  const platform = requireMember(sessionDependencies, 'phoneAuth');
  const signIn = async (code: string) =>
    fetchTokens(platform, platform.confirmAuthentication({ ...requireSentCode(state$), verification_code: code }));
  // The `takeUntil` belongs to the inner stream: it drops only the pending confirmation, and the
  // epic goes on to serve the next code. On the outer stream, the first new number would end the
  // epic for good.
  return action$.pipe(
    actionFilter(phoneAuthConfirmCodeAsync.request),
    switchMap(({ payload }) =>
      toOutcomeAction(phoneAuthConfirmCodeAsync, () => signIn(payload)).pipe(
        takeUntil(action$.pipe(actionFilter<Action>(codeReplaced))),
      ),
    ),
  );
};

const sendCodeThroughVoiceEpic: AppEpic = (action$, state$, { sessionDependencies }) => {
  const platform = requireMember(sessionDependencies, 'phoneAuth');
  // Drops the platform's reply, because the hash token from the code request stays in use after a
  // call.
  const call = async () => {
    await platform.sendCodeThroughVoice(requireSentCode(state$));
  };
  return action$.pipe(
    actionFilter(phoneAuthVoiceCallAsync.request),
    switchMap(() =>
      toOutcomeAction(phoneAuthVoiceCallAsync, call).pipe(takeUntil(action$.pipe(actionFilter<Action>(codeReplaced)))),
    ),
  );
};

/** Signs in with a code sent to a phone. */
export const phoneEpic = combineEpics(phoneAuthConfirmCodeEpic, sendCodeThroughVoiceEpic, phoneAuthRequestCodeEpic);
