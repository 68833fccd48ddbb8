/*
 * Exchanges a token of another system for the platform's tokens: the payload of the request buys a
 * refresh token, from which `fetchTokens` obtains the rest, and the outcome is emitted as an
 * action.
 */
import { switchMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { fetchTokens } from '@/rdx/session/effects/signIn';
import { TokenAuthActions } from '../actions';
import { requireMember } from './requireMember';

const { exchangeTokenAsync } = TokenAuthActions;

/** Signs in with a token of another system. */
export const tokenEpic: AppEpic = (action$, _, { sessionDependencies }) => {
  const platform = requireMember(sessionDependencies, 'tokenAuth');
  // With `switchMap`, a second request drops the outcome of a pending first one, so only the
  // latest token can sign the user in.
  return action$.pipe(
    actionFilter(exchangeTokenAsync.request),
    switchMap(({ payload }) =>
      toOutcomeAction(exchangeTokenAsync, () => fetchTokens(platform, platform.getRefreshToken(payload))),
    ),
  );
};
