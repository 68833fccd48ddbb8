import { useRef } from 'react';
import { Keyboard } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { authenticateAsync, notifyUserActivityAction } from '@/rdx/session/actions';
import type { Credentials } from '@/rdx/session/types';
import { loginTypedAction, selectIsLoggingIn } from '@/rdx/transientSession/slice';
import { useLoginErrors } from './useLoginErrors';
import { useSavedLogin } from './useSavedLogin';

const TYPING_NEWS_INTERVAL_IN_MS = 5000;

/** The login as it stands in the fields, and what becomes of it. */
export const useLoginForm = (isLoginRenewed: boolean) => {
  const dispatch = useDispatch();
  const savedLogin = useSavedLogin(isLoginRenewed);
  const errors = useLoginErrors();
  const isLoggingIn = useSelector(selectIsLoggingIn);
  const submit = () => {
    if (isLoggingIn) return;
    Keyboard.dismiss();
    // No alert comes over the orders that whoever signs in is about to see.
    dispatch(notifyUserActivityAction());
    if (errors.check(savedLogin.login)) dispatch(authenticateAsync.request(savedLogin.login));
  };
  const toldAt = useRef(0);
  const type = (change: Partial<Credentials>) => {
    savedLogin.type(change);
    // Not at every key: actions are logged, and would tell how long the password is.
    if (Date.now() - toldAt.current < TYPING_NEWS_INTERVAL_IN_MS) return;
    toldAt.current = Date.now();
    dispatch(loginTypedAction());
  };
  return { ...savedLogin, type, errors, submit };
};

export type LoginForm = ReturnType<typeof useLoginForm>;
