import type { Action } from '@reduxjs/toolkit';
import { concat, concatMap, defer, ignoreElements, merge, of, switchMap, take, takeUntil, tap } from 'rxjs';
import { isPlatformError } from '@/api/http/errors';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { AuthNavigation, type RouteName } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { authenticateAsync } from '@/rdx/session/actions';
import { selectDevicePublicInfo } from '@/rdx/system/selectorsOfDevice';
import { storeCredentials } from '@/services/credentials/credentialStore';
import {
  cleanupAccountRecoveryAction,
  type GeneratedAccount,
  generateAccountAsyncAction,
  generatePinAsyncAction,
  logAccountRecoverySuccessAction,
  type PinFailure,
  resetAccountRecoveryToCodeVerificationAction,
  resetAccountRecoveryToEntryPointAction,
  selectCurrentPin,
  selectIsRequestingPin,
  setLoggingInWithNewAccountAction,
  setPinRequestsBlockedUntilAction,
  setPinValidationBlockedUntilAction,
  setShowNewAccountDialogAction,
  validatePinAsyncAction,
} from './slice';

/** True when the platform rejected the PIN itself. Other failures don't mean that it is wrong. */
const guardIsInvalidPinServerResponseError = (error: unknown) => isPlatformError(error, 'PROVIDER_APP_PIN_NOT_FOUND');

/** The platform identifies the account by the device id. Only the first request contains the email address. */
const selectDevice = (state: RootState) => ({ device_id: selectDevicePublicInfo(state).device_id });

const toPinFailure = (error: unknown): PinFailure => ({
  error,
  isPinInvalid: guardIsInvalidPinServerResponseError(error),
});

const { AuthLogin, AuthAccountRecoveryPinVerification, AuthAccountRecoveryCreatePassword } = AuthNavigation.Routes;

const goTo = (appRoute: RouteName) => navigateAction({ appRoute, params: {} });

const inSeconds = (seconds: number) => ({ timestamp: TarvAdjustedDate.now() + seconds * 1000 });

/** Requests a PIN by mail. The pause before the next request starts when the mail is sent. */
const generatePinEpic: AppEpic = (action$, state$, { apiClient, config }) => {
  const { request, success, failure } = generatePinAsyncAction;
  return action$.pipe(
    actionFilter(request),
    switchMap(({ payload: { email, redirectOnSuccess } }) =>
      toOutcomeAction({ success: () => success(), failure }, () =>
        apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.generatePin({
          email,
          ...selectDevice(state$.value),
        }),
      ).pipe(
        concatMap((outcome) => {
          if (!success.match(outcome)) return [outcome];
          // Staff may have left the screen in the meantime.
          const shouldNavigate = redirectOnSuccess && selectIsRequestingPin(state$.value);
          return [
            outcome,
            setPinRequestsBlockedUntilAction(inSeconds(config.blockRecoveryPinRequestsForSeconds)),
            ...(shouldNavigate ? [goTo(AuthAccountRecoveryPinVerification)] : []),
          ];
        }),
      ),
    ),
  );
};

/**
 * Checks a PIN. The pause before the next check starts at once. Going back to the first step deletes the PIN, and cancels
 * the check.
 */
const validatePinEpic: AppEpic = (action$, state$, { apiClient, config }) => {
  const { request, success, failure } = validatePinAsyncAction;
  return action$.pipe(
    actionFilter(request),
    switchMap(({ payload: { pin } }) =>
      concat(
        defer(() => of(setPinValidationBlockedUntilAction(inSeconds(config.blockRecoveryPinValidationForSeconds)))),
        toOutcomeAction({ success: () => success(), failure: (error) => failure(toPinFailure(error)) }, () =>
          apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.validatePin({
            pin,
            ...selectDevice(state$.value),
          }),
        ).pipe(
          concatMap((outcome) =>
            success.match(outcome) ? [outcome, goTo(AuthAccountRecoveryCreatePassword)] : [outcome],
          ),
          takeUntil(action$.pipe(actionFilter(resetAccountRecoveryToEntryPointAction))),
        ),
      ),
    ),
  );
};

/** Sets the new password. The platform responds with the user name. */
const generateCredentialsEpic: AppEpic = (action$, state$, { apiClient }) => {
  const { request, success, failure } = generateAccountAsyncAction;
  return action$.pipe(
    actionFilter(request),
    switchMap(({ payload: { password } }) => {
      const validated_pin = selectCurrentPin(state$.value);
      if (!validated_pin) return of(failure({ error: new Error('Missing pin'), isPinInvalid: true }));
      const outcomes = {
        success: ({ username }: Pick<GeneratedAccount, 'username'>) => success({ username, password }),
        failure: (error: unknown) => failure(toPinFailure(error)),
      };
      return toOutcomeAction(outcomes, () =>
        apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.generateCredentials({
          password,
          validated_pin,
          ...selectDevice(state$.value),
        }),
      );
    }),
  );
};

const welcome = ({ username }: GeneratedAccount) => [
  setLoggingInWithNewAccountAction({ isLoggingInWithNewAccount: false }),
  setShowNewAccountDialogAction({ shouldShowNewAccountDialog: true }),
  logAccountRecoverySuccessAction({ username }),
];

/**
 * Saves the new credentials for the login screen and opens it. Nothing else shows them, so this also happens in the
 * background.
 */
const openLogin = async (account: GeneratedAccount) => {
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

/** Signs in with the new credentials. It listens for the outcome before it sends the request, so that it can't miss it. */
const authenticateWithGeneratedCredentialsEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(generateAccountAsyncAction.success),
    switchMap(({ payload: account }) =>
      merge(
        action$.pipe(
          actionFilter<Action>([authenticateAsync.success, authenticateAsync.failure]),
          take(1),
          concatMap((outcome) => (authenticateAsync.success.match(outcome) ? [welcome(account)] : openLogin(account))),
          concatMap((actions) => actions),
        ),
        of(setLoggingInWithNewAccountAction({ isLoggingInWithNewAccount: true }), authenticateAsync.request(account)),
      ),
    ),
  );

/** Leads staff back to the PIN screen, with the error, if their PIN has expired. */
const redirectOnAccountGenInvalidPin: AppEpic = (action$) =>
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

const logAccountRecoverySuccessEpic: AppEpic = (action$, _, { appLog }) =>
  action$.pipe(
    actionFilter(logAccountRecoverySuccessAction),
    tap(({ payload }) => appLog.successfulAccountRecovery(payload.username)),
    ignoreElements(),
  );

/** Removes the new password from the store when the dialog closes. */
const cleanupEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(setShowNewAccountDialogAction),
    concatMap(({ payload }) => (payload.shouldShowNewAccountDialog ? [] : [cleanupAccountRecoveryAction()])),
  );

/** The way from a forgotten password to the orders: a PIN by mail, a new password, and the sign-in with it. */
export const accountRecoveryEpics = combineEpics(
  generatePinEpic,
  validatePinEpic,
  generateCredentialsEpic,
  authenticateWithGeneratedCredentialsEpic,
  redirectOnAccountGenInvalidPin,
  logAccountRecoverySuccessEpic,
  cleanupEpic,
);
