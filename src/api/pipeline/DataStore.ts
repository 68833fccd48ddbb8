import { selectShardingKeyId } from '@/rdx/provider/selectors';
import { logoutAsync, restoreSessionAsync } from '@/rdx/session/actions';
import { selectAccessToken, selectRefreshToken, selectUserId } from '@/rdx/session/selectors';
import { selectStandardRequestParams } from '@/rdx/standardRequest/selectors';
import { waitForAccessTokenUpdate } from '../session/waitForAccessTokenUpdate';
import type { AppStore } from './AppInitRecord';

/** The requests' only window on the store, read anew at every request. */
export class DataStore {
  constructor(private readonly appStore: AppStore) {}

  getStandardRequestParams = () => selectStandardRequestParams(this.appStore.getState());
  getAuthToken = () => selectAccessToken(this.appStore.getState());
  getShardKey = () => selectShardingKeyId(this.appStore.getState());

  /** Signed in, but at this moment without an access token. */
  isRenewingSession = () => !this.getAuthToken() && this.holdsRefreshToken();

  /** The new access token; an empty text when the session has ended, which then logs out. */
  updateAuthToken = async () => {
    if (this.holdsRefreshToken()) return waitForAccessTokenUpdate(this.appStore);
    this.logout();
    return '';
  };

  /** The platform does not accept the access token: the session gets itself a new one, or ends. */
  validateRefreshToken = () => {
    if (!this.holdsRefreshToken()) return this.logout();
    this.appStore.dispatch(restoreSessionAsync.failure(new Error('Re-try start')));
  };

  private holdsRefreshToken() {
    return Boolean(selectRefreshToken(this.appStore.getState()));
  }

  /** Requests of the sign-in may be refused, too. There is nothing to end then, and a logout would send them again. */
  private logout() {
    if (selectUserId(this.appStore.getState()) === undefined) return;
    this.appStore.dispatch(logoutAsync.request({ shouldResetToken: false }));
  }
}
