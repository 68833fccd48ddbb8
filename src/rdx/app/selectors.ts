import { createSelector } from '@reduxjs/toolkit';
import { config, guardIsE2E } from '@/config';
import type { RootState } from '@/rdx/allReducers';
import { selectActiveOrdersCount, selectIsOrderAlertVisible } from '@/rdx/order/selectors';
import { selectShouldShowProviderInactiveModal } from '@/rdx/provider/selectors';
import { AppVersionState } from './types';

const hasPassed = (since: number, interval: number) => TarvAdjustedDate.now() - since > interval;

/** States that this version doesn't know aren't included, so that they can't block the orders. */
const OUTDATED: readonly string[] = [AppVersionState.DEPRECATED, AppVersionState.DISABLED];

const selectIsVersionOutdated = ({ app }: RootState) => OUTDATED.includes(app.appVersionState.app_version_state);

const selectHasNoActiveOrders = (state: RootState) => selectActiveOrdersCount(state) === 0;

export const selectIsAppWarm = ({ app }: RootState) => app.isAppWarm;

export const selectAppVersionState = ({ app }: RootState) => app.appVersionState.app_version_state;

export const selectAppVersionSummary = createSelector(
  selectAppVersionState,
  ({ app }: RootState) => app.appVersionRequestDate,
  selectIsVersionOutdated,
  ({ app }: RootState) => app.appVersionRequestState,
  (appVersionState, lastCheck, isOutdated, requestState) => ({
    appVersionState,
    lastCheck,
    isUpToDate: !isOutdated,
    requestState,
  }),
);

export const selectIsUpdateReminderTimedOut = ({ app }: RootState) =>
  hasPassed(app.lastDateWhenUpdateReminderWasShown, config.updateReminderInterval);

export const selectIsUpdateReminderVisible = (state: RootState) =>
  selectIsVersionOutdated(state) &&
  !guardIsE2E() &&
  selectHasNoActiveOrders(state) &&
  selectIsUpdateReminderTimedOut(state);

export const selectIsPermissionReminderTimedOut = ({ app }: RootState) =>
  hasPassed(app.lastPermissionReminderVisibleTimestamp, config.permissionsReminderInterval);

export const selectIsPermissionsReminderAllowed = (state: RootState) =>
  selectHasNoActiveOrders(state) && selectIsPermissionReminderTimedOut(state);

export const selectProviderMessages = ({ app }: RootState) => app.providerMessages;

export const selectProviderMessagesModalVisible = ({ app }: RootState) =>
  app.providerMessages.provider_messages.length > 0;

export const selectIsFeatureFlagsAuthSynced = ({ app }: RootState) => app.isFeatureFlagsAuthSynced;

/** While one of these is visible, all other dialogs stay hidden. */
export const selectIsModalShouldBeHidden = (state: RootState) =>
  selectIsOrderAlertVisible(state) ||
  selectIsUpdateReminderVisible(state) ||
  selectShouldShowProviderInactiveModal(state);

export const selectPartnerOnboardingUrl = ({ app }: RootState) => app.loginInitializationInfo.partnerOnboardingUrl;

export const selectIsAppInstalledFromPlayMarket = ({ app }: RootState) => app.isAppInstalledFromPlayMarket;
