import { concat, concatMap, defer, of, switchMap, takeUntil } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  generatePinAsyncAction,
  resetAccountRecoveryToEntryPointAction,
  selectIsRequestingPin,
  setPinRequestsBlockedUntilAction,
  setPinValidationBlockedUntilAction,
  validatePinAsyncAction,
} from '@/rdx/accountRecovery/slice';
import { AuthNavigation, type RouteName } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectDevice, toPinFailure } from './platformCalls';

const { AuthAccountRecoveryPinVerification, AuthAccountRecoveryCreatePassword } = AuthNavigation.Routes;

const goTo = (appRoute: RouteName) => navigateAction({ appRoute, params: {} });

const inSeconds = (seconds: number) => ({ timestamp: TarvAdjustedDate.now() + seconds * 1000 });

/** Has a PIN mailed. The pause before the next one begins when the platform has sent it. Newest wins. */
export const generatePinEpic: AppEpic = (action$, state$, { apiClient, config }) => {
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
export const validatePinEpic: AppEpic = (action$, state$, { apiClient, config }) => {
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
