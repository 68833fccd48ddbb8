import { distinctUntilChanged, filter, from, map } from 'rxjs';
import { keepAlive } from '@/platform/keepAlive';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { restoreSessionAsync } from '@/rdx/session/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { handleJSError } from '@/services/exitApp/crashHandlers';
import { keepAppAliveService } from '@/services/keepAlive/keepAppAliveService';
import { getApp, isAppBuilt } from './getApp';

/**
 * When Android had to end the app behind another one, it brings the task back, but no screen. The notice still promises
 * staff that they hear of new orders, so this does what the screens do when they first show: it leads up to the polling.
 */
const watchOrders = async () => {
  if (isAppBuilt()) return;
  const { store } = await getApp();
  store.dispatch(warmUpProviderAppAsyncAction.request(TarvAdjustedDate.now()));
  store.dispatch(restoreSessionAsync.request());
  from(store)
    .pipe(map(selectIsUserLoggedIn), distinctUntilChanged(), filter(Boolean))
    .subscribe(() => store.dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false })));
};

keepAlive.registerTask(() => watchOrders().catch((error) => handleJSError(error, true)), keepAppAliveService.start);
