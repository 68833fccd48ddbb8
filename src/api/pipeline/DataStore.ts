import { selectShardingKeyId } from '@/rdx/provider/selectors';
import { logoutAsync, restoreSessionAsync } from '@/rdx/session/actions';
import { selectAccessToken, selectRefreshToken, selectUserId } from '@/rdx/session/selectors';
import { selectStandardRequestParams } from '@/rdx/standardRequest/selectors';
import { waitForAccessTokenUpdate } from '../session/waitForAccessTokenUpdate';
import type { AppStore } from './AppInitRecord';

/** The only access of requests to the store. Each call reads the current state. */
export class DataStore {
  constructor(private readonly appStore: AppStore) {}

  getStandardRequestParams = () => selectStandardRequestParams(this.appStore.getState());
  getAuthToken = () => selectAccessToken(this.appStore.getState());
  getShardKey = () => selectShardingKeyId(this.appStore.getState());

  /** True when signed in, but currently without an access token. */
  isRenewingSession = () => !this.getAuthToken() && this.holdsRefreshToken();

  /** Resolves to a new access token. Without a refresh token it logs out, and resolves to an empty text. */
  updateAuthToken = async () => {
    if (this.holdsRefreshToken()) return waitForAccessTokenUpdate(this.appStore);
    this.logout();
    return '';
  };

  /** Called when the platform rejects the access token. The session then fetches a new one, or ends. */
  validateRefreshToken = () => {
    if (!this.holdsRefreshToken()) return this.logout();
    this.appStore.dispatch(restoreSessionAsync.failure(new Error('Re-try start')));
  };

  private holdsRefreshToken() {
    return Boolean(selectRefreshToken(this.appStore.getState()));
  }

  /** Requests during the sign-in can be rejected, too. There is no session to end then, and a logout would repeat them. */
  private logout() {
    if (selectUserId(this.appStore.getState()) === undefined) return;
    this.appStore.dispatch(logoutAsync.request({ shouldResetToken: false }));
  }
}
