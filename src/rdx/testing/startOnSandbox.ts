/*
 * Brings a test to the point where a newly created account is signed in and polling for orders.
 * Each step waits for the state that the next one needs: first the session, then the profile
 * request, then polling. The caller gets the running app together with the ids of the account's
 * providers.
 */
import { config } from '@/config';
import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { fetchFeatureFlagsAuthEpic } from '@/rdx/app/effects/flagEpics';
import { startPollingEpic } from '@/rdx/app/effects/startPollingEpic';
import { cashEpics } from '@/rdx/cash/effects';
import { orderEpics } from '@/rdx/order/effects';
import { ringEpics } from '@/rdx/order/effects/ringEpics';
import { automaticReceiptsEpic } from '@/rdx/printer/effects/automaticReceiptsEpic';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { providerEpics } from '@/rdx/provider/effects';
import { authenticateAsync } from '@/rdx/session/actions';
import { sessionEpic } from '@/rdx/session/effects';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import type { AppServices } from '@/services/AppServices';
import type { Sandbox } from '../../../sandbox/startSandbox';
import { startApp } from './startApp';

interface Setup {
  kind?: 'test' | 'group';
  /**
   * Replaces the whole default set, so it must itself handle the sign-in and the start of polling;
   * otherwise the waits below never end.
   */
  epic?: AppEpic;
  services?: Partial<AppServices>;
}

/** All epics that orders need, from the sign-in on. */
const epicsOfOrders = combineEpics(
  providerEpics,
  sessionEpic,
  orderEpics,
  ringEpics,
  cashEpics,
  automaticReceiptsEpic,
  startPollingEpic,
  fetchFeatureFlagsAuthEpic,
);

/** Signs in with a new account and polls for its orders, more often than in a kitchen. */
export const startOnSandbox = async (
  sandbox: Sandbox,
  { kind = 'test', epic = epicsOfOrders, services }: Setup = {},
) => {
  const { username, password, provider_ids } = sandbox.operator.addAccount({ kind });
  // The shortened polling interval is set after the caller's services, so it also overrides a
  // `config` among them. It reaches the epics only, as `startApp` gives the client the imported
  // config.
  const app = startApp(sandbox.url, epic, { services: { ...services, config: { ...config, pollingInterval: 20 } } });
  app.dispatch(authenticateAsync.request({ username, password }));
  // `until` never rejects, so a failed sign-in shows up as a test that times out here.
  await app.until(selectIsUserLoggedIn);
  app.dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
  await app.until(({ order }) => order.isPolling);
  return { ...app, providerIds: provider_ids };
};
