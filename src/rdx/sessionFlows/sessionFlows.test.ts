/*
 * Runs the real epics and reducer in a store with mocked platform requests, and checks the state,
 * the requests and the log after each flow. `start` builds the store and its `send` dispatches
 * actions one by one, waiting after each. Late responses let a test act while a request is
 * pending, and `readLog` shows what the logger would pass on, so that tests can prove that codes
 * and tokens are absent.
 */
import type { BasicAuth, PhoneAuth } from '@/api/session/SessionDependencies';
import { fileTransport, logger } from '@/foundation/logger';
import { pause } from '@/foundation/pause';
import { logoutAsync, restoreSessionAsync } from '@/rdx/session/actions';
import { selectAuthError, selectIsUserLoggedIn, selectRefreshToken, selectUserId } from '@/rdx/session/selectors';
import { createPlatform, createSessionServices } from '@/rdx/session/testing/startSession';
import type { SessionSliceState } from '@/rdx/session/types';
import { startStore } from '@/rdx/testing/startStore';
import { BasicAuthActions, PhoneAuthActions, TokenAuthActions } from './actions';
import { fullSessionEpic } from './effects';
import { fullSessionReducer } from './reducer';
import { generateAuthToken } from './reducers/basic';
import { BasicAuthSelectors, PhoneAuthSelectors } from './selectors';

const PHONE = '+37255500111';
const OTHER_PHONE = '+37255500222';
const CODE = '481516';

/** An error as the API client creates it for an error response of the platform. */
const refusal = (code: number, message = 'REFUSED') =>
  Object.assign(new Error(message), { response: { code, message } });

/** A response that arrives when the test calls `deliver`. */
const createLateResponse = <Reply>(reply: Reply) => {
  // A placeholder until the promise's executor replaces it. The executor runs synchronously, so
  // the real function is in place before this helper returns.
  let deliver = () => {};
  const response = new Promise<Reply>((resolve) => {
    deliver = () => resolve(reply);
  });
  // The wrapper looks up `deliver` at the time of the call.
  return { response, deliver: () => deliver() };
};

/**
 * Starts an app that offers only the given ways to sign in besides credentials and token, which
 * share one mocked platform. `basic` replaces that whole branch of the initial state, as if it
 * came from an earlier run.
 */
const start = (dependencies: { phoneAuth?: PhoneAuth; basicAuth?: BasicAuth }, basic?: SessionSliceState['basic']) => {
  const credentialsAuth = createPlatform();
  // An undefined state makes each branch return its initial value.
  const session = fullSessionReducer(undefined, { type: '' });
  const store = startStore(
    fullSessionEpic,
    {
      ...createSessionServices(),
      sessionDependencies: { credentialsAuth, tokenAuth: credentialsAuth, ...dependencies },
    },
    { session: { ...session, ...(basic && { basic }) } },
    { session: fullSessionReducer },
  );
  const send = async (...actions: Parameters<typeof store.dispatch>[0][]) => {
    for (const action of actions) {
      store.dispatch(action);
      // Lets the mocked replies reach the state before the next action. A code confirmed directly
      // after its request would otherwise find no hash token and fail.
      await pause();
    }
    return store.getState();
  };
  return { ...store, send };
};

beforeAll(() => fileTransport.configure());

/** Logs all actions and the resulting state of the session, and returns the entries. */
const readLog = ({ actions, getState }: ReturnType<typeof start>) => {
  // Intercepts the entries at the transport, after the logger has processed them, so a secret that
  // the logger lets through would show up here.
  const handle = jest.spyOn(fileTransport, 'handle').mockImplementation(() => {});
  logger.info('All that happened', { actions, session: getState().session });
  // Has to happen before `mockRestore`, which also clears the recorded calls.
  const entries = JSON.stringify(handle.mock.calls);
  handle.mockRestore();
  return entries;
};

describe('by a code sent to a phone', () => {
  // Adds the phone requests to the common platform, whose `getAccessToken` and `logout` the flow
  // uses as well. Each test gets fresh mocks, so calls don't add up.
  const createPhoneAuth = () => ({
    ...createPlatform(),
    startAuthentication: jest.fn(async () => ({ verification_code_hash_token: 'hash-of-the-code' })),
    confirmAuthentication: jest.fn(async () => ({ refresh_token: 'refresh-of-the-phone' })),
    sendCodeThroughVoice: jest.fn(async () => ({})),
  });
  const { phoneAuthRequestCodeAsync, phoneAuthConfirmCodeAsync, phoneAuthVoiceCallAsync } = PhoneAuthActions;

  test('a user signs in, stays signed in, and signs out', async () => {
    const phoneAuth = createPhoneAuth();
    const app = start({ phoneAuth });
    await app.send(phoneAuthRequestCodeAsync.request(PHONE), phoneAuthVoiceCallAsync.request());
    // Both values come from the state: the voice call's action has no payload.
    const sent = { phone: PHONE, verification_code_hash_token: 'hash-of-the-code' };
    expect(phoneAuth.sendCodeThroughVoice).toHaveBeenCalledWith(sent);

    const state = await app.send(phoneAuthConfirmCodeAsync.request(CODE));
    expect(phoneAuth.confirmAuthentication).toHaveBeenCalledWith({ ...sent, verification_code: CODE });
    // The confirmation returns only a refresh token. The ID 42 is read from the access token that
    // is fetched with it.
    expect([selectIsUserLoggedIn(state), selectUserId(state)]).toEqual([true, 42]);

    await app.send(restoreSessionAsync.request());
    // Proves that the restored session uses the refresh token of the phone branch, not that of the
    // credentials branch.
    expect(phoneAuth.getAccessToken).toHaveBeenLastCalledWith({ refresh_token: 'refresh-of-the-phone' });
    const log = readLog(app);
    // Makes sure that the actions were logged at all; an empty log would pass the next check
    // without proving anything.
    expect(log).toContain(phoneAuthConfirmCodeAsync.request.type);
    // Filtering leaves just the secrets that leaked, so a failing test names them.
    expect([CODE, 'hash-of-the-code', 'refresh-of-the-phone'].filter((secret) => log.includes(secret))).toEqual([]);

    const end = await app.send(logoutAsync.request({ shouldResetToken: true }));
    expect(phoneAuth.logout).toHaveBeenCalledWith({ refresh_token: 'refresh-of-the-phone' });
    // The general logout reaches the phone branch because the code request made `'phone'` the
    // active type.
    expect(end.session.phone).toEqual({});
    expect(app.actions.map(({ type }) => type)).toContain('@navigation/RESET');
  });

  test('after a wrong code, the right one can be entered; an incomplete sign-in stores nothing', async () => {
    const phoneAuth = createPhoneAuth();
    const app = start({ phoneAuth });
    phoneAuth.confirmAuthentication.mockRejectedValueOnce(refusal(5813));
    // The first attempt is refused before it gets to the access token, so this rejection waits for
    // the second attempt.
    phoneAuth.getAccessToken.mockRejectedValueOnce(new Error('No reply'));
    await app.send(phoneAuthRequestCodeAsync.request(PHONE), phoneAuthConfirmCodeAsync.request('000111'));
    expect(selectAuthError(app.getState())).toMatchObject({ message: 'REFUSED' });
    await app.send(phoneAuthConfirmCodeAsync.request(CODE));
    expect(selectAuthError(app.getState())).toMatchObject({ message: 'No reply' });
    // The second attempt had already received a refresh token, but the success action needs both
    // tokens, so none is stored.
    expect(selectRefreshToken(app.getState())).toBeUndefined();
    // The third attempt succeeds without a new code request, because both failures kept the number
    // and hash token.
    expect(selectIsUserLoggedIn(await app.send(phoneAuthConfirmCodeAsync.request(CODE)))).toBe(true);
  });

  test.each([
    ['a code', phoneAuthConfirmCodeAsync.request(CODE)],
    ['a call', phoneAuthVoiceCallAsync.request()],
  ])('%s without a phone number fails without a request', async (_, request) => {
    // `requireSentCode` throws while the arguments are being prepared, before the platform is
    // called.
    const { session } = await start({ phoneAuth: createPhoneAuth() }).send(request);
    expect(session.phone?.authError?.message).toBe('phone or verification_code_hash_token are missing');
  });

  test('a new number cancels the pending sign-in of the previous one', async () => {
    const { response, deliver } = createLateResponse({ refresh_token: 'refresh-of-the-phone' });
    const app = start({ phoneAuth: { ...createPhoneAuth(), confirmAuthentication: () => response } });
    await app.send(phoneAuthRequestCodeAsync.request(PHONE), phoneAuthConfirmCodeAsync.request(CODE));
    // This request triggers the `takeUntil` of the pending confirmation, so the response delivered
    // below no longer produces an action.
    await app.send(phoneAuthRequestCodeAsync.request(OTHER_PHONE));
    deliver();
    // Gives the late response a chance to do harm; checking at once would pass even without the
    // cancellation.
    await pause();
    expect(PhoneAuthSelectors.selectPhoneNumber(app.getState())).toBe(OTHER_PHONE);
    expect(selectIsUserLoggedIn(app.getState())).toBe(false);
  });
});

test('the token of another system is never logged, even as part of a record', async () => {
  // The secret is nested two levels deep, so hiding only plain string payloads would not be
  // enough.
  const proof = { provider: 'a-kitchen', grant: { code: 'grant-of-the-kitchen' } };
  const app = start({});
  await app.send(TokenAuthActions.exchangeTokenAsync.request(proof));
  const log = readLog(app);
  expect(log).toContain(TokenAuthActions.exchangeTokenAsync.request.type);
  expect(log).not.toContain(proof.grant.code);
});

describe('by a phone number that signs each request', () => {
  // Offers only the requests for login and identification. Tests that need verification, signup or
  // logout add them, and one test relies on their absence.
  const createBasicAuth = () => ({
    deviceId: 'the-device',
    requestLogin: jest.fn(async () => 'sent'),
    verifyLogin: jest.fn(async () => ({ id: 7 })),
    identifyUserByPhone: jest.fn(async () => ({ id: 7 })),
  });
  const {
    requestLogin,
    verifyLoginAsync,
    startVerificationAsync,
    confirmVerificationAsync,
    signupAsyncAction,
    identifyUserAsync,
    phoneChanged,
    logoutAsync,
  } = BasicAuthActions;

  /** A session from an earlier run of the app. */
  const signedIn = {
    authToken: 'basic-of-the-phone',
    phone: PHONE,
    deviceId: 'id-of-an-earlier-run',
    code: null,
    identifyUserNetworkState: 'unset',
    confirmVerificationNetworkState: 'unset',
  } as const;

  test('a user signs in with a new id each time, which is never logged', async () => {
    const basicAuth = createBasicAuth();
    const app = start({ basicAuth });
    // The second request replaces the first number and gets its own device ID, which the
    // comparison of the calls below confirms.
    await app.send(requestLogin.request({ phone: OTHER_PHONE }), requestLogin.request({ phone: PHONE }));
    const state = await app.send(verifyLoginAsync.request({ code: CODE }));
    const deviceId = BasicAuthSelectors.selectDeviceId(state) ?? '';
    expect(basicAuth.requestLogin.mock.calls).toEqual([
      [OTHER_PHONE, expect.not.stringContaining(deviceId)],
      [PHONE, deviceId],
    ]);
    expect(basicAuth.verifyLogin).toHaveBeenCalledWith(PHONE, deviceId, CODE);
    const authToken = generateAuthToken(PHONE, deviceId);
    expect(BasicAuthSelectors.selectAuthToken(state)).toBe(authToken);
    // A basic sign-in sets the user's ID but doesn't count as logged in for
    // `selectIsUserLoggedIn`, so the two selectors differ here.
    expect([selectUserId(state), selectIsUserLoggedIn(state)]).toEqual([7, false]);
    const log = readLog(app);
    expect([CODE, deviceId, authToken].filter((secret) => log.includes(secret))).toEqual([]);

    // `createBasicAuth` has no `logout`, and the sign-out still clears the state.
    const { session } = await app.send(logoutAsync.request());
    expect(session.basic).toMatchObject({ authToken: null, phone: null, deviceId: null });
    expect(session.generic.userId).toBeUndefined();
  });

  test('a new user is verified first and then signed up', async () => {
    const signup = jest.fn(async () => ({ auth: { id: 8, phone: PHONE } }));
    const confirmVerification = jest.fn(async () => ({ type: 'signup_needed' as const, auth: { id: 1 } }));
    const startVerification = async () => ({ normalised_phone_number: PHONE });
    const app = start({ basicAuth: { ...createBasicAuth(), startVerification, confirmVerification, signup } });
    // The number is typed without a country code. The signup below receives `PHONE`, which shows
    // that the normalised number took its place.
    await app.send(startVerificationAsync.request({ phone: '555 00 111' }));
    const confirmed = await app.send(confirmVerificationAsync.request({ code: CODE }));
    // The reply contains the ID 1, but with `signup_needed` it doesn't become the user's ID. The
    // signup supplies the real one, 8.
    expect(selectUserId(confirmed)).toBeNull();
    // The device ID from the start of the verification is also the password with which the user is
    // signed up.
    const password = BasicAuthSelectors.selectDeviceId(confirmed);
    const state = await app.send(signupAsyncAction.request({ registrationCode: 'welcome-8', email: 'a@example.org' }));
    expect(signup).toHaveBeenCalledWith({
      phone_number: PHONE,
      password,
      email: 'a@example.org',
      bypass_duplicated_email_check: true,
      registration_code: 'welcome-8',
    });
    // The registration code has replaced the verification code in the state.
    expect([selectUserId(state), state.session.basic?.code]).toEqual([8, 'welcome-8']);
    expect(readLog(app)).not.toContain('welcome-8');
  });

  test.each([
    [
      startVerificationAsync.request({ phone: PHONE }),
      '"startVerification" endpoint is not enabled in your application',
    ],
    [
      confirmVerificationAsync.request({ code: CODE }),
      '"confirmVerification" endpoint is not enabled in your application',
    ],
    [signupAsyncAction.request({ registrationCode: CODE }), '"signup" endpoint is not enabled in your application'],
    [verifyLoginAsync.request({ code: CODE }), 'Phone, code or device ID missing for verification!'],
  ])('%j fails', async (request, message) => {
    // The first three requests fail because the app doesn't provide the endpoint, the last because
    // no login was requested and the state has no number or device ID.
    const { session } = await start({ basicAuth: createBasicAuth() }).send(request);
    expect(session.basic?.authError?.message).toBe(message);
  });

  // Each row gives the situation, the error of the identification, the app's additions and whether
  // the session survives. Only a refusal that the app doesn't overrule ends it; if the app's own
  // decision fails, the session is kept.
  test.each<[string, unknown, Partial<BasicAuth>, boolean]>([
    ['the platform does not know the user', refusal(400, 'NOT_EXISTS'), {}, false],
    ['the platform has a problem', refusal(1005, 'TOO_MANY_REQUESTS'), {}, true],
    [
      'the app decides that the user is still valid',
      refusal(400),
      { shouldCallIdentifyUserFailureAction: async () => false },
      true,
    ],
    [
      'the app cannot decide',
      refusal(400),
      { shouldCallIdentifyUserFailureAction: () => Promise.reject(new Error('No reply')) },
      true,
    ],
  ])('when %s, the session is kept or ended', async (_, error, script, isKept) => {
    const identifyUserByPhone = jest.fn(() => Promise.reject(error));
    const app = start({ basicAuth: { ...createBasicAuth(), ...script, identifyUserByPhone } }, signedIn);
    const { session } = await app.send(identifyUserAsync.request());
    expect(identifyUserByPhone).toHaveBeenCalledWith(PHONE, 'id-of-an-earlier-run');
    expect(session.basic?.authToken).toBe(isKept ? signedIn.authToken : null);
    // A kept session went through `identifyUserAbort`, which resets the progress to `'unset'`; an
    // ended one went through the failure action.
    expect(session.basic?.identifyUserNetworkState).toBe(isKept ? 'unset' : 'failure');
    expect(readLog(app)).not.toContain('id-of-an-earlier-run');
  });

  test('another number cancels the requests of the previous one', async () => {
    const { response, deliver } = createLateResponse({ id: 7 });
    const basicAuth = { ...createBasicAuth(), verifyLogin: () => response };
    const app = start({ basicAuth }, signedIn);
    // The login request arrives while the verification of `PHONE` is pending. If that verification
    // still succeeded, it would bring back the old number along with a token for it.
    await app.send(verifyLoginAsync.request({ code: CODE }), requestLogin.request({ phone: OTHER_PHONE }));
    deliver();
    await pause();
    expect(app.getState().session.basic).toMatchObject({ authToken: null, phone: OTHER_PHONE });
  });

  test('a sign-in that succeeds during a logout ends with it', async () => {
    const { response, deliver } = createLateResponse({});
    const app = start({ basicAuth: { ...createBasicAuth(), logout: () => response } }, signedIn);
    // The logout stays pending while the verification completes, so the user with the ID 7 is
    // signed in for a moment.
    await app.send(logoutAsync.request(), verifyLoginAsync.request({ code: CODE }));
    expect(selectUserId(app.getState())).toBe(7);
    deliver();
    await pause();
    // The success of the logout ends the session again, whichever sign-in came in between.
    expect(selectUserId(app.getState())).toBeUndefined();
  });

  test('a changed number is signed with the current id', async () => {
    // The action brings no device ID, so the token combines the new number with
    // `'id-of-an-earlier-run'` from the state.
    const state = await start({ basicAuth: createBasicAuth() }, signedIn).send(
      phoneChanged({ normalizedPhoneNumber: OTHER_PHONE }),
    );
    expect(BasicAuthSelectors.selectAuthToken(state)).toBe(generateAuthToken(OTHER_PHONE, signedIn.deviceId));
  });
});
