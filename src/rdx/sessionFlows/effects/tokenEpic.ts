import { switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import { createCommonEpics, fetchTokens } from '@/rdx/session/effects/createCommonEpics';
import { TokenAuthActions } from '../actions';
import { requireMember } from './requireMember';

const { exchangeTokenAsync, logoutAsync } = TokenAuthActions;

/** Newest wins. */
const exchangeTokenEpic: AppEpic = (action$, _, { sessionDependencies }) => {
  const platform = requireMember(sessionDependencies, 'tokenAuth');
  return action$.pipe(
    actionFilter(exchangeTokenAsync.request),
    switchMap(({ payload }) =>
      settleRequest(exchangeTokenAsync, () => fetchTokens(platform, platform.getRefreshToken(payload))),
    ),
  );
};

/** Carries out what is asked of a session that began with something that another system gave. */
export const tokenEpic = combineEpics(
  exchangeTokenEpic,
  createCommonEpics({
    actions: TokenAuthActions,
    ends: [exchangeTokenAsync.success, exchangeTokenAsync.failure, logoutAsync.success],
    getBranch: ({ token }) => token,
    getPlatform: (dependencies) => requireMember(dependencies, 'tokenAuth'),
  }),
);
