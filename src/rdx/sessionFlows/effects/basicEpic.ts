/*
 * Turns the request actions of phone-number sessions into platform calls, and their outcomes back
 * into actions. Most operations go through `createRequestEpic`, which reads the phone number and
 * device id from the state and passes them to `send`. The order matters: `requestLogin` or
 * `startVerificationAsync` creates the id, and the later steps use the one they find in the state.
 * `identifyUserAsync` has its own epic, because it can end in three ways rather than two.
 */
import type { Action, PayloadAction } from '@reduxjs/toolkit';
import { from, type Observable, switchMap, takeUntil } from 'rxjs';
import { isHttpClientRequestError } from '@/api/http/errors';
import type { BasicAuth } from '@/api/session/SessionDependencies';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter, type Creator } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import { makeUuid } from '@/foundation/makeUuid';
import { hideValue } from '@/foundation/masking/hideValue';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { BasicAuthActions } from '../actions';
import { ConfirmVerificationResponseType, PhoneVerificationMethod } from '../types';
import { requireMember } from './requireMember';

const {
  requestLogin,
  startVerificationAsync,
  verifyLoginAsync,
  identifyUserAsync,
  identifyUserAbort,
  confirmVerificationAsync,
  signupAsyncAction,
  logoutAsync,
} = BasicAuthActions;

/** The user's data in the session. Missing values are empty texts. */
const readLogin = ({ session: { basic } }: RootState) => ({
  authToken: basic?.authToken ?? '',
  phone: basic?.phone ?? '',
  // Masked again, because the id may come from an earlier run of the app.
  deviceId: hideValue(basic?.deviceId ?? ''),
});
type Login = ReturnType<typeof readLogin>;

/** Creates the id that identifies this device from now on, and serves as its password. */
const makeDeviceId = () => hideValue(makeUuid());

/** Cancels pending requests when another phone number is entered, or at a logout. */
const untilReplaced = (action$: Observable<Action>) =>
  takeUntil<Action>(
    action$.pipe(actionFilter<Action>([requestLogin.request, startVerificationAsync.request, logoutAsync.success])),
  );

interface Operation<Request, Success> {
  request: Creator<PayloadAction<Request>>;
  success(reply: Success): Action;
  failure(error: unknown): Action;
}

/**
 * A new request of the same kind replaces the one still running, since `switchMap` drops the
 * earlier outcome. The login is read for each request, so `send` gets the user's current data, not
 * that from the start of the epic.
 */
const createRequestEpic =
  <Request, Success>(
    operation: Operation<Request, Success>,
    send: (platform: BasicAuth, request: Request, login: Login) => Promise<Success>,
  ): AppEpic =>
  (action$, state$, { sessionDependencies }) => {
    const platform = requireMember(sessionDependencies, 'basicAuth');
    return action$.pipe(
      actionFilter(operation.request),
      switchMap(({ payload }) =>
        toOutcomeAction(operation, () => send(platform, payload, readLogin(state$.value))).pipe(untilReplaced(action$)),
      ),
    );
  };

const notEnabled = (endpoint: keyof BasicAuth) =>
  new Error(`"${endpoint}" endpoint is not enabled in your application`);

const loginEpic = createRequestEpic(requestLogin, async (platform, { phone }) => {
  // The id is new for each attempt. It goes out in the success action, because nothing in this
  // epic keeps it for the verification that follows.
  const deviceId = makeDeviceId();
  return { loginResult: await platform.requestLogin(phone, deviceId), deviceId };
});

const startVerificationEpic = createRequestEpic(startVerificationAsync, async (platform, request) => {
  // Checked first, so that no id is created when the platform lacks this optional endpoint.
  if (!platform.startVerification) throw notEnabled('startVerification');
  const deviceId = makeDeviceId();
  const verificationResult = await platform.startVerification(
    request.phone,
    deviceId,
    PhoneVerificationMethod.SMS,
    request.android_hash_string,
    request.device_token,
  );
  return { verificationResult, deviceId };
});

/**
 * Phone and id come from the state, where missing values are empty, so a verification without an
 * earlier login request fails here before any call.
 */
const verifyAndLoginEpic = createRequestEpic(verifyLoginAsync, async (platform, { code }, { phone, deviceId }) => {
  if (!phone || !code || !deviceId) throw new Error('Phone, code or device ID missing for verification!');
  return { verifyResponse: await platform.verifyLogin(phone, deviceId, code), deviceId, phone };
});

/**
 * Relies on `readLogin`, which gives an empty text for a missing value: the parts 'p', '' and 'i'
 * throw, whichever of them is the empty one.
 */
const assertComplete = (...parts: string[]) => {
  if (parts.includes('')) throw new Error('Phone, code or password missing for verification!');
};

const confirmVerificationEpic = createRequestEpic(
  confirmVerificationAsync,
  async (platform, { code }, { phone, deviceId: password }) => {
    if (!platform.confirmVerification) throw notEnabled('confirmVerification');
    assertComplete(phone, code, password);
    const { type, auth } = await platform.confirmVerification(phone, password, code);
    // Spreading `false` adds nothing, so the payload has no `auth` key for the other response
    // types.
    return { code, password, phone, type, ...(type === ConfirmVerificationResponseType.AUTH && { auth }) };
  },
);

const signupEpic = createRequestEpic(
  signupAsyncAction,
  async (platform, { registrationCode: code, email }, { phone, deviceId: password }) => {
    if (!platform.signup) throw notEnabled('signup');
    assertComplete(phone, password, code);
    const reply = await platform.signup({
      phone_number: phone,
      password,
      email,
      bypass_duplicated_email_check: true,
      registration_code: code,
    });
    return { ...reply, password, code };
  },
);

const logoutEpic = createRequestEpic(logoutAsync, async (platform, _, { phone, deviceId }) => {
  // Without a `logout` endpoint the promise simply resolves, so the logout still counts as a
  // success.
  await platform.logout?.(phone, deviceId);
});

const temporaryErrors = ['DATABASE_ERROR', 'TOO_MANY_REQUESTS', 'SERVER_ERROR', 'TIMEOUT'];

/** True when the platform has a problem or can't be reached. This doesn't mean that the user is unknown. */
const isInternalRequestError = (error: unknown) => {
  // The names may stand anywhere in the text and in any case: `Error: Request timeout` becomes
  // `ERROR: REQUEST TIMEOUT`, which contains `TIMEOUT`.
  const text = String(error).toUpperCase();
  return isHttpClientRequestError(error) || temporaryErrors.some((name) => text.includes(name));
};

/**
 * A temporary problem gives false without asking the platform. Otherwise the platform's own check
 * decides. If that check is absent or returns nothing, the result is true; if it fails, the result
 * is false, so that a broken check doesn't end the session.
 */
const mustSignInAgain = async (platform: BasicAuth, error: unknown) => {
  if (isInternalRequestError(error)) return false;
  try {
    return (await platform.shouldCallIdentifyUserFailureAction?.(error)) ?? true;
  } catch {
    return false;
  }
};

/**
 * Without an auth token or phone there is nobody to look up, so the abort asks for a reset of the
 * state. An error that calls for a new sign-in becomes a failure. After other errors the abort
 * asks to keep the state, so that an unreachable platform doesn't cost the user the session.
 */
const identifyUser = async (platform: BasicAuth, { authToken, phone, deviceId }: Login) => {
  if (!authToken || !phone) return identifyUserAbort({ shouldResetState: true });
  try {
    // The id from the state comes first, because it was verified for this number. The platform's
    // own id is used when the state has none.
    return identifyUserAsync.success(await platform.identifyUserByPhone(phone, deviceId || platform.deviceId));
  } catch (error) {
    const isFinal = await mustSignInAgain(platform, error);
    return isFinal ? identifyUserAsync.failure(error) : identifyUserAbort({ shouldResetState: false });
  }
};

const identifyUserEpic: AppEpic = (action$, state$, { sessionDependencies }) => {
  const platform = requireMember(sessionDependencies, 'basicAuth');
  return action$.pipe(
    actionFilter(identifyUserAsync.request),
    switchMap(() => from(identifyUser(platform, readLogin(state$.value))).pipe(untilReplaced(action$))),
  );
};

/** Handles sessions in which requests are signed with a phone number and the id that was verified for it. */
export const basicEpic = combineEpics(
  startVerificationEpic,
  verifyAndLoginEpic,
  loginEpic,
  logoutEpic,
  identifyUserEpic,
  confirmVerificationEpic,
  signupEpic,
);
