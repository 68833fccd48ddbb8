import { combineEpics } from '@/foundation/effects/combineEpics';
import { CredentialsAuthActions } from '@/rdx/session/actions';
import { credentialsEpic } from '@/rdx/session/effects/credentialsEpic';
import { createDispatchEpic, createSessionTypeEpic } from '@/rdx/session/effects/genericSessionEpic';
import { BasicAuthActions, PhoneAuthActions, TokenAuthActions } from '../actions';
import { basicEpic } from './basicEpic';
import { phoneEpic } from './phoneEpic';
import { tokenEpic } from './tokenEpic';

/** Signing in and out in every way there is. Its state is that of `fullSessionReducer`. */
export const fullSessionEpic = combineEpics(
  credentialsEpic,
  phoneEpic,
  tokenEpic,
  basicEpic,
  createDispatchEpic({
    credentials: CredentialsAuthActions,
    token: TokenAuthActions,
    phone: PhoneAuthActions,
  }),
  createSessionTypeEpic('credentials', [CredentialsAuthActions.authenticateAsync.request]),
  createSessionTypeEpic('token', [TokenAuthActions.exchangeTokenAsync.request]),
  createSessionTypeEpic('phone', [
    PhoneAuthActions.phoneAuthRequestCodeAsync.request,
    PhoneAuthActions.phoneAuthVoiceCallAsync.request,
  ]),
  createSessionTypeEpic('basic', [
    BasicAuthActions.requestLogin.request,
    BasicAuthActions.startVerificationAsync.request,
  ]),
);
