import type { Action } from '@reduxjs/toolkit';
import { concatMap, filter, map, type Observable, of, startWith, switchMap, takeUntil } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import { finishInPieces } from '@/foundation/finishInPieces';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { selectProviderIdsWhenLoggedIn } from '@/rdx/provider/selectors';
import { showSnackBar } from '@/rdx/snackBar/slice';
import { cleanupStoreAction } from '@/rdx/system/slice';
import type { AppServices } from '@/services/AppServices';
import {
  cleanupMenuManagementAction,
  getMenuAsyncAction,
  menuItemAlreadyInThisStatusAction,
  updateMenuItemAvailabilityAsyncAction,
} from '../actions';
import { selectIsMenuOutdated, selectMenuItemById, selectMenuProviderId } from '../selectors';
import type { UpdateMenuItemAvailabilityPayload } from '../types';
import { getProviderUpdateMenuItemAvailabilityRequest, toUIAvailabilityStatus } from '../types/availability';
import { normalizeData } from '../types/normalizeData';

const { request, success, failure } = updateMenuItemAvailabilityAsyncAction;

/**
 * Newest wins: a request, or a change that the menu is to show. Only the kitchen that was opened last has a say, or its
 * staff would see another one's dishes under its name.
 */
export const getMenuEpic: AppEpic = (action$, state$, { apiClient }) => {
  const getMenu = (provider_id: number) => apiClient.deliveryProviderClient.deliveryMenu.getMenu({ provider_id });
  const left$ = action$.pipe(actionFilter(cleanupMenuManagementAction));
  return action$.pipe(
    actionFilter<ReturnType<typeof getMenuAsyncAction.request | typeof success>>([getMenuAsyncAction.request, success]),
    map(({ payload }) => payload.providerId),
    filter((providerId) => providerId === selectMenuProviderId(state$.value)),
    switchMap((providerId) =>
      settleRequest(
        getMenuAsyncAction,
        async () => finishInPieces(normalizeData(await getMenu(providerId))),
        'Failed to get menu.',
      ).pipe(takeUntil(left$)),
    ),
  );
};

/** Only the kitchen's own menu can tell, and only when it shows the last change. */
const isDone = ({ providerId, itemId, newAvailability }: UpdateMenuItemAvailabilityPayload, state: RootState) => {
  const item = providerId === selectMenuProviderId(state) && selectMenuItemById(state, itemId);
  return !selectIsMenuOutdated(state) && !!item && toUIAvailabilityStatus(item.availability) === newAvailability;
};

const tellFailure = ({ translations }: AppServices) => {
  const message = translations
    .getGlobalIntl()
    .formatMessage({ id: $tk.errors.MenuManagement.updateAvailabilityFailed });
  return [showSnackBar({ message, timeoutMs: 3000 })];
};

const change = (
  payload: UpdateMenuItemAvailabilityPayload,
  state: RootState,
  services: AppServices,
): Observable<Action> => {
  const { providerId, itemId, newAvailability } = payload;
  // A choice may be made just before the account leaves; nobody may carry it out for the next one.
  if (!selectProviderIdsWhenLoggedIn(state)?.includes(providerId)) return of(failure(new Error('Signed out')));
  if (isDone(payload, state)) return of(menuItemAlreadyInThisStatusAction(payload));
  const body = { ...getProviderUpdateMenuItemAvailabilityRequest(itemId, newAvailability), provider_id: providerId };
  return settleRequest(
    { success: () => success({ providerId }), failure },
    () => services.apiClient.deliveryProviderClient.deliveryMenu.updateMenuItemAvailability(body),
    'Failed to update menu item availability.',
  ).pipe(concatMap((outcome) => (failure.match(outcome) ? [outcome, ...tellFailure(services)] : [outcome])));
};

/** In turn, so that the last choice is the last that the platform hears, and each failure is told. */
export const updateMenuItemAvailabilityEpic: AppEpic = (action$, state$, services) =>
  action$.pipe(
    actionFilter(cleanupStoreAction),
    startWith(null),
    // What still waits its turn leaves with the account.
    switchMap(() =>
      action$.pipe(
        actionFilter(request),
        concatMap(({ payload }) => change(payload, state$.value, services)),
      ),
    ),
  );

export const cleanupEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(cleanupStoreAction),
    map(() => cleanupMenuManagementAction()),
  );
