import { createTokenHolderReducer } from '@/rdx/session/reducers/credentials';
import { TokenAuthActions } from '../actions';

/** As with user name and password, but that the state tells of a restore alone that it is under way. */
export const createTokenReducer = () =>
  createTokenHolderReducer(TokenAuthActions.exchangeTokenAsync, TokenAuthActions, [
    TokenAuthActions.restoreSessionAsync.request,
  ]);
