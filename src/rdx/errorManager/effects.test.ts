/*
 * Runs the error manager's epics in a store and checks what reaches the crash reporters. The first
 * test reads the calls that a fake Bugsnag has recorded, the second collects the types of the
 * breadcrumbs.
 */
import {
  ProviderAppUsageMode,
  ProviderAvailabilityStateForPolling,
} from '@/api/contract/enums/DeliveryProviderAppService';
import { errorManager } from '@/diagnostics/errorManager';
import { createErrorManager } from '@/diagnostics/errorManager/createErrorManager';
import { bugsnagTransport } from '@/foundation/logger';
import { crashReporters } from '@/platform/crashReporters/index.fake';
import { fetchLoginInitializationInfo, warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { getProviderInfosAsyncAction, updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { startStore } from '@/rdx/testing/startStore';
import { appErrorManagerEpic } from './effects';

test('sessions begin with the warm-up and with a change of availability; the user is set with the provider infos', async () => {
  const { manager } = createErrorManager({
    bugsnag: { apiKey: 'key' },
    sentry: { release: '1.0.0', environment: 'test', dist: '1' },
  });
  const { dispatch } = startStore(appErrorManagerEpic, { errorManager: manager });
  const infos = { provider_ids: [42], provider_info: {}, provider_app_usage_mode: ProviderAppUsageMode.FULL };
  dispatch(warmUpProviderAppAsyncAction.request(0));
  dispatch(getProviderInfosAsyncAction.success(infos));
  dispatch(
    updateProviderAvailabilityAsyncAction.success({
      providerId: 42,
      optimisticAvailabilityState: ProviderAvailabilityStateForPolling.ACTIVE,
      isOnlyScheduleChanged: false,
    }),
  );
  // Yields once, so that work queued before this point can run before the calls are read.
  await new Promise(process.nextTick);
  // Breadcrumbs would mix with the calls about sessions and the user.
  const calls = crashReporters.bugsnagCalls.filter(([name]) => name !== 'leaveBreadcrumb');
  // The warm-up starts the first session and the change of availability the second. The user's id
  // is text, so provider 42 becomes '42'.
  expect(calls).toEqual([['startSession'], ['setUser', '42', infos], ['startSession']]);
});

test('each initialisation info replaces all rules for the logging of actions', () => {
  const trail: string[] = [];
  bugsnagTransport.init({ leaveBreadcrumb: (type) => trail.push(type), notify: () => {} });
  const { dispatch } = startStore(appErrorManagerEpic, { errorManager });
  const receive = (breadcrumb_actions?: Record<string, 0 | 1>) =>
    dispatch(fetchLoginInitializationInfo.success({ partnerOnboardingUrl: '', breadcrumb_actions }));
  // A 0 turns off the logging of this type, so the next action leaves no breadcrumb.
  receive({ first: 0 });
  dispatch({ type: 'first' });
  // These rules don't mention 'first', so it is logged again, while 'second' no longer is.
  receive({ second: 0 });
  dispatch({ type: 'first' });
  dispatch({ type: 'second' });
  // Leaves out types that begin with '@', so that only the two types invented for this test count.
  expect(trail.filter((type) => !type.startsWith('@'))).toEqual(['first']);
});
