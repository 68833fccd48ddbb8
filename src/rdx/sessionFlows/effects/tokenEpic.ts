import { switchMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import { fetchTokens } from '@/rdx/session/effects/signIn';
import { TokenAuthActions } from '../actions';
import { requireMember } from './requireMember';

const { exchangeTokenAsync } = TokenAuthActions;

/** Signs in with something that another system gave. Newest wins. */
export const tokenEpic: AppEpic = (action$, _, { sessionDependencies }) => {
  const platform = requireMember(sessionDependencies, 'tokenAuth');
  return action$.pipe(
    actionFilter(exchangeTokenAsync.request),
    switchMap(({ payload }) =>
      settleRequest(exchangeTokenAsync, () => fetchTokens(platform, platform.getRefreshToken(payload))),
    ),
  );
};
