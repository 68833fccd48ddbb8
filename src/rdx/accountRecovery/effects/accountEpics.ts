/*
 * Turns a chosen password into new credentials and signs in with them. The epics call each other
 * only through actions: a generated account starts the sign-in, whose outcome leads either to the
 * dialog or to the login screen. A failure caused by the PIN leads back to the PIN screen, while
 * other failures cause no further action here. The PIN is read from the state, so it has to be
 * there before a password is requested. Closing the dialog ends the flow with the cleanup.
 */
import type { Action } from '@reduxjs/toolkit';
import { concatMap, ignoreElements, merge, of, switchMap, take, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import type { GeneratedAccount } from '@/rdx/accountRecovery/slice';
import {
  cleanupAccountRecoveryAction,
  generateAccountAsyncAction,
  logAccountRecoverySuccessAction,
  resetAccountRecoveryToCodeVerificationAction,
  selectCurrentPin,
  setLoggingInWithNewAccountAction,
  setShowNewAccountDialogAction,
  validatePinAsyncAction,
} from '@/rdx/accountRecovery/slice';
import { AuthNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { authenticateAsync } from '@/rdx/session/actions';
import { storeCredentials } from '@/services/credentials/credentialStore';
import { selectDevice, toPinFailure } from './platformCalls';

const { AuthLogin, AuthAccountRecoveryPinVerification } = AuthNavigation.Routes;

/** Sets the new password. The platform answers with the user name that belongs to it. Newest wins. */
export const generateCredentialsEpic: AppEpic = (action$, state$, { apiClient }) => {
  const { request, success, failure } = generateAccountAsyncAction;
  return action$.pipe(
    actionFilter(request),
    switchMap(({ payload: { password } }) => {
      // Read when the request arrives, not when the epic starts, so it is the PIN that is current
      // at that moment.
      const validated_pin = selectCurrentPin(state$.value);
      // Without a PIN nothing is sent. The failure is marked as an invalid PIN, so it takes the
      // same way back to the PIN screen as a rejection by the platform.
      if (!validated_pin) return of(failure({ error: new Error('Missing pin'), isPinInvalid: true }));
      const outcomes = {
        // The response supplies only the user name. The password is added from the request, since
        // the sign-in that follows needs both.
        success: ({ username }: Pick<GeneratedAccount, 'username'>) => success({ username, password }),
        failure: (error: unknown) => failure(toPinFailure(error)),
      };
      return settleRequest(outcomes, () =>
        apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.generateCredentials({
          password,
          validated_pin,
          ...selectDevice(state$.value),
        }),
      );
    }),
  );
};

/**
 * Ends the sign-in before the dialog is shown. The caller wraps this list in another array, so
 * that it has the same shape as the list from the promise of a failed sign-in, and one step can
 * flatten both.
 */
const welcome = ({ username }: GeneratedAccount) => [
  setLoggingInWithNewAccountAction({ isLoggingInWithNewAccount: false }),
  setShowNewAccountDialogAction({ shouldShowNewAccountDialog: true }),
  logAccountRecoverySuccessAction({ username }),
];

/** The login screen finds the new credentials saved. Nothing else shows them, so it opens also while nobody looks. */
const offerAtLogin = async (account: GeneratedAccount) => {
  // Must finish before the actions below are emitted, because the login screen is told to refresh
  // its credentials and would otherwise find the former ones.
  await storeCredentials(account);
  return [
    setLoggingInWithNewAccountAction({ isLoggingInWithNewAccount: false }),
    navigateAction({
      appRoute: AuthLogin,
      params: { shouldRefreshCredentials: true },
      shouldNotSkipIfInBackground: true,
    }),
  ];
};

/** Signs in with the new credentials, and waits for the outcome from before it asks. Newest wins. */
export const authenticateWithGeneratedCredentialsEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(generateAccountAsyncAction.success),
    switchMap(({ payload: account }) =>
      merge(
        action$.pipe(
          actionFilter<Action>([authenticateAsync.success, authenticateAsync.failure]),
          take(1),
          concatMap((outcome) =>
            authenticateAsync.success.match(outcome) ? [welcome(account)] : offerAtLogin(account),
          ),
          concatMap((actions) => actions),
        ),
        of(setLoggingInWithNewAccountAction({ isLoggingInWithNewAccount: true }), authenticateAsync.request(account)),
      ),
    ),
  );

/** Takes staff whose PIN no longer counts back to where they type it, with the reason. */
export const redirectOnAccountGenInvalidPin: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(generateAccountAsyncAction.failure),
    concatMap(({ payload }) =>
      payload.isPinInvalid
        ? [
            resetAccountRecoveryToCodeVerificationAction(),
            validatePinAsyncAction.failure(payload),
            navigateAction({
              appRoute: AuthAccountRecoveryPinVerification,
              params: { isInvalidPinNavFromCreatePassword: true },
            }),
          ]
        : [],
    ),
  );

/**
 * Emits nothing. If the action were passed on, it would be dispatched again and logged in an
 * endless loop.
 */
export const logAccountRecoverySuccessEpic: AppEpic = (action$, _, { appLog }) =>
  action$.pipe(
    actionFilter(logAccountRecoverySuccessAction),
    tap(({ payload }) => appLog.successfulAccountRecovery(payload.username)),
    ignoreElements(),
  );

/** With the dialog the new password leaves the memory. */
export const cleanupEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(setShowNewAccountDialogAction),
    concatMap(({ payload }) => (payload.shouldShowNewAccountDialog ? [] : [cleanupAccountRecoveryAction()])),
  );
