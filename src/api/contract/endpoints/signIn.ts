/*
 * Describes how a device gets and gives up its session. `deliveryAuthenticate` trades a user name
 * and password for a refresh token, `deliveryGetAccessToken` trades that for the access token that
 * `jwt` operations carry, and both logouts send the refresh token.
 */
import { canWait, jwt, open, urgent } from '../endpoint';
import { appLocales, appVersionVerdict, initializationInfo } from '../records/start';
import { headerText, record, required, text } from '../schema';

/**
 * Only the token exchange is urgent; a sign-in with a password is not repeated in parallel.
 */
export const deliveryProviderNoAuth = {
  deliveryAuthenticate: open.post(
    '/deliveryProviderNoAuth/deliveryAuthenticate',
    { username: text, password: text, device_name: text, device_os_version: text, device_uid: text },
    record({ refresh_token: required(text) }),
  ),
  deliveryGetAccessToken: urgent(
    open.post(
      '/deliveryProviderNoAuth/deliveryGetAccessToken',
      { refresh_token: text },
      record({ access_token: headerText }),
    ),
  ),
};

/**
 * The PIN steps stay outside `canWait` because someone is waiting for them. `generateCredentials`
 * needs the validated PIN and returns the user name.
 */
export const deliveryProviderAppNoAuth = {
  ...canWait({
    appOpened2: open.post('/deliveryProviderAppNoAuth/appOpened2', {}, appVersionVerdict),
    getAppLocales2: open.post('/deliveryProviderAppNoAuth/getAppLocales2', {}, appLocales),
    getInitializationInfo: open.post('/deliveryProviderAppNoAuth/getInitializationInfo', {}, initializationInfo),
  }),
  generateCredentials: open.post(
    '/deliveryProviderAppNoAuth/generateCredentials',
    { password: text, validated_pin: text, device_id: text },
    record({ username: required(text) }),
  ),
  generatePin: open.post('/deliveryProviderAppNoAuth/generatePin', { email: text, device_id: text }),
  validatePin: open.post('/deliveryProviderAppNoAuth/validatePin', { pin: text, device_id: text }),
};

export const deliveryProvider = {
  logout: jwt.post('/deliveryProvider/logout', { refresh_token: text }),
  ...canWait({
    logoutAllOtherSessions: jwt.post('/deliveryProvider/logoutAllOtherSessions', { refresh_token: text }),
  }),
};
