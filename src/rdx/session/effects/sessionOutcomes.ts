import type { AsyncAction } from '@/foundation/actions/createAsyncAction';
import { CredentialsAuthActions, SessionActions } from '../actions';

type Outcomes<Success> = Pick<AsyncAction<never, Success, unknown>, 'success' | 'failure'>;
type CommonActions = Pick<typeof SessionActions, 'updateAccessTokenAsync' | 'logoutAsync' | 'restoreSessionAsync'>;

/** Tells an outcome twice: to the credentials session, which changes, then to all who only know of "the session". */
const tellBoth = <Success>(pick: (actions: CommonActions) => Outcomes<Success>) => {
  const groups = [pick(CredentialsAuthActions), pick(SessionActions)];
  return {
    success: (payload: Success) => groups.map(({ success }) => success(payload)),
    failure: (error: unknown) => groups.map(({ failure }) => failure(error)),
  };
};

export const accessTokenUpdated = tellBoth((actions) => actions.updateAccessTokenAsync);
export const loggedOut = tellBoth((actions) => actions.logoutAsync);
export const sessionRestored = tellBoth((actions) => actions.restoreSessionAsync);
