import { distinctUntilChanged, filter, from, map } from 'rxjs';
import { keepAlive } from '@/platform/keepAlive';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { restoreSessionAsync } from '@/rdx/session/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { crashReport, handleJSError } from '@/services/exitApp/crashHandlers';
import { getApp, isAppBuilt } from './getApp';

/**
 * If Android has killed the app in the background, it restarts the task, but no screen. The notification still promises
 * staff that new orders will ring, so this does what the first screens do, up to the start of the polling.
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

keepAlive.registerTask((isAfterNativeError) => {
  const metadata = { isFatal: true, restarted: false, native: true };
  if (isAfterNativeError) crashReport('React Native stopped after a native error', metadata);
  watchOrders().catch((error) => handleJSError(error, true));
});
