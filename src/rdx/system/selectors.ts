import type { RootState } from '@/rdx/allReducers';
import { selectActiveOrdersCount } from '@/rdx/order/selectors';

export const selectAppState = ({ system }: RootState) => system.currentState;
export const selectBecomeInactiveTimestamp = ({ system }: RootState) => system.becomeInactiveTimestamp;
export const selectApplicationStartTime = ({ system }: RootState) => system.applicationStartTime;
export const selectLastUserActivityTimestamp = ({ system }: RootState) => system.lastUserActivity;
export const selectCriticalSettingsChangeTimestamp = ({ system }: RootState) => system.criticalSettingsChangeTimestamp;
export const selectCriticalSettingsRestartTimestamp = ({ system }: RootState) =>
  system.criticalSettingsRestartTimestamp;
export const selectLocalTimeMinusServerTimeSeconds = ({ system }: RootState) => system.localTimeMinusServerTimeSeconds;
export const selectServerTime = ({ system }: RootState) => system.serverTimeSeconds;
export const selectIsClosingApp = ({ system }: RootState) => system.isClosingApp;
export const selectShouldSkipProviderCacheAfterRestart = ({ system }: RootState) =>
  system.shouldSkipProviderCacheAfterRestart;

/** An update restarts the app, which must not happen while food is on the stove. */
export const selectCanInstallUpdateNow = (state: RootState) => selectActiveOrdersCount(state) === 0;
