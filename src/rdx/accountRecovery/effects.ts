import type { Action } from '@reduxjs/toolkit';
import { concat, concatMap, defer, ignoreElements, merge, of, switchMap, take, takeUntil, tap } from 'rxjs';
import { saysPlatform } from '@/api/http/errors';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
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

/** The platform refused the PIN itself; any other failure says nothing about it. */
const guardIsInvalidPinServerResponseError = (error: unknown) => saysPlatform(error, 'PROVIDER_APP_PIN_NOT_FOUND');

/** The platform knows by the device whose PIN it is: no request but the first names an account. */
const selectDevice = (state: RootState) => ({ device_id: selectDevicePublicInfo(state).device_id });

const toPinFailure = (error: unknown): PinFailure => ({
  error,
  isPinInvalid: guardIsInvalidPinServerResponseError(error),
});

const { AuthLogin, AuthAccountRecoveryPinVerification, AuthAccountRecoveryCreatePassword } = AuthNavigation.Routes;

const goTo = (appRoute: RouteName) => navigateAction({ appRoute, params: {} });

const inSeconds = (seconds: number) => ({ timestamp: TarvAdjustedDate.now() + seconds * 1000 });

/** Has a PIN mailed. The pause before the next one begins when the platform has sent it. Newest wins. */
const generatePinEpic: AppEpic = (action$, state$, { apiClient, config }) => {
  const { request, success, failure } = generatePinAsyncAction;
  return action$.pipe(
    actionFilter(request),
    switchMap(({ payload: { email, redirectOnSuccess } }) =>
      settleRequest({ success: () => success(), failure }, () =>
        apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.generatePin({
          email,
          ...selectDevice(state$.value),
        }),
      ).pipe(
        concatMap((outcome) => {
          if (!success.match(outcome)) return [outcome];
          // Whoever has left the step meanwhile is not taken on to the next.
          const goesOn = redirectOnSuccess && selectIsRequestingPin(state$.value);
          return [
            outcome,
            setPinRequestsBlockedUntilAction(inSeconds(config.blockRecoveryPinRequestsForSeconds)),
            ...(goesOn ? [goTo(AuthAccountRecoveryPinVerification)] : []),
          ];
        }),
      ),
    ),
  );
};

/**
 * Has a PIN checked. The pause before the next check begins at once, whatever comes of this one. Newest wins; whoever goes
 * back to the first step drops the check, since its PIN is forgotten there.
 */
const validatePinEpic: AppEpic = (action$, state$, { apiClient, config }) => {
  const { request, success, failure } = validatePinAsyncAction;
  return action$.pipe(
    actionFilter(request),
    switchMap(({ payload: { pin } }) =>
      concat(
        defer(() => of(setPinValidationBlockedUntilAction(inSeconds(config.blockRecoveryPinValidationForSeconds)))),
        settleRequest({ success: () => success(), failure: (error) => failure(toPinFailure(error)) }, () =>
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

/** Sets the new password. The platform answers with the user name that belongs to it. Newest wins. */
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

const welcome = ({ username }: GeneratedAccount) => [
  setLoggingInWithNewAccountAction({ isLoggingInWithNewAccount: false }),
  setShowNewAccountDialogAction({ shouldShowNewAccountDialog: true }),
  logAccountRecoverySuccessAction({ username }),
];

/** The login screen finds the new credentials saved. Nothing else shows them, so it opens also while nobody looks. */
const offerAtLogin = async (account: GeneratedAccount) => {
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
const authenticateWithGeneratedCredentialsEpic: AppEpic = (action$) =>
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

/** With the dialog the new password leaves the memory. */
const cleanupEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(setShowNewAccountDialogAction),
    concatMap(({ payload }) => (payload.shouldShowNewAccountDialog ? [] : [cleanupAccountRecoveryAction()])),
  );

/** From a forgotten password to the orders: a PIN by mail, a new password, and the sign-in with it. */
export const accountRecoveryEpics = combineEpics(
  generatePinEpic,
  validatePinEpic,
  generateCredentialsEpic,
  authenticateWithGeneratedCredentialsEpic,
  redirectOnAccountGenInvalidPin,
  logAccountRecoverySuccessEpic,
  cleanupEpic,
);
