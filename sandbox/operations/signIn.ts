/*
 * Signs accounts in and out and lets them recover a password. Signing in yields a refresh token,
 * which is then exchanged for access tokens. Recovery takes three calls with the same `device_id`:
 * request a PIN, validate it, then set the password with it. Sessions and PINs are kept on
 * `platform`.
 */
import { findAccount, findAccountByEmail } from '../content/findAccount';
import { Refusal, refuseField } from '../Refusal';
import type { Handlers } from './Handlers';
import { LOCALES } from './locales';

const SHORTEST_PASSWORD = 11;
/**
 * Checks just the rough shape: one @ with text on both sides and no white space, so `a@b` passes.
 */
const EMAIL = /^[^\s@]+@[^\s@]+$/;

export const deliveryProviderNoAuth: Handlers['deliveryProviderNoAuth'] = {
  deliveryAuthenticate: ({ username, password }, { platform }) => {
    const account = findAccount(platform, username);
    // For an unknown username the left side is undefined, so it is refused with the same error as
    // a wrong password.
    if (account?.password !== password) throw new Refusal('PROVIDER_ACCOUNT_INVALID_CREDENTIALS');
    return { refresh_token: platform.sessions.start(account).refreshToken };
  },
  deliveryGetAccessToken: ({ refresh_token }, { platform, now }) => {
    const session = platform.sessions.byRefreshToken(refresh_token);
    if (!session) throw new Refusal('REFRESH_TOKEN_INVALID');
    return { access_token: platform.tokens.issue(session.account.id, session.number, now) };
  },
};

export const deliveryProvider: Handlers['deliveryProvider'] = {
  logout: ({ refresh_token }, { platform }) => platform.sessions.end(platform.sessions.byRefreshToken(refresh_token)),
  logoutAllOtherSessions: ({ refresh_token }, { platform }) => {
    const session = platform.sessions.byRefreshToken(refresh_token);
    if (!session) throw new Refusal('REFRESH_TOKEN_INVALID');
    platform.sessions.endAll(session.account, session);
  },
};

export const deliveryProviderAppNoAuth: Handlers['deliveryProviderAppNoAuth'] = {
  appOpened2: (_request, { platform }) => ({ app_version_state: platform.versionVerdict }),
  getAppLocales2: () => ({ locales: LOCALES }),
  getInitializationInfo: () => ({ partnerOnboardingUrl: 'https://partners.example.org/join' }),
  // Responds the same for unknown addresses, so as not to reveal which ones have an account.
  generatePin: ({ email, device_id }, { platform, now }) => {
    if (!EMAIL.test(email)) throw refuseField('email', 'email must be an e-mail address');
    const account = findAccountByEmail(platform, email);
    if (account) platform.recoveryPins.send(device_id, account, now);
  },
  validatePin: ({ pin, device_id }, { platform, now }) => {
    // Does not use the PIN up, because `generateCredentials` has to find it again.
    if (!platform.recoveryPins.accountFor(device_id, pin, now)) throw new Refusal('PROVIDER_APP_PIN_NOT_FOUND');
  },
  generateCredentials: ({ password, validated_pin, device_id }, { platform, now }) => {
    // Comes before the PIN is used up, so after a password of 10 characters the client can try
    // again with the same PIN.
    if (password.length < SHORTEST_PASSWORD) {
      throw refuseField('password', `password must have at least ${SHORTEST_PASSWORD} characters`);
    }
    const account = platform.recoveryPins.accountFor(device_id, validated_pin, now);
    if (!account) throw new Refusal('PROVIDER_APP_PIN_NOT_FOUND');
    platform.recoveryPins.useUp(device_id);
    account.password = password;
    // No session is spared here, unlike in `logoutAllOtherSessions`: clients that signed in with
    // the old password have to sign in again.
    platform.sessions.endAll(account);
    return { username: account.profile.username };
  },
};
