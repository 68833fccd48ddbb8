import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { authenticateAsync, notifyUserActivityAction } from '@/rdx/session/actions';
import { selectAuthError } from '@/rdx/session/selectors';
import type { Credentials } from '@/rdx/session/types';
import { loginTypedAction, selectIsLoggingIn } from '@/rdx/transientSession/slice';
import { useFailureNotice } from '@/screens/generic/useFailureNotice';
import { useSavedLogin } from './useSavedLogin';

const nothingMissing = { username: false, password: false };

/** What the fields of the login complain about: what was left out, else that the last sign-in failed. */
const useLoginErrors = () => {
  const failure = useFailureNotice(useSelector(selectAuthError));
  const [missing, setMissing] = useState(nothingMissing);
  const { loginEmptyUsername, loginEmptyPassword, loginErrorV2 } = $tk.screens.Login;

  return {
    username: {
      error: missing.username || (failure.isShown && !missing.password),
      errorIntlId: missing.username ? loginEmptyUsername : undefined,
    },
    password: {
      error: missing.password || (failure.isShown && !missing.username),
      errorIntlId: missing.password ? loginEmptyPassword : loginErrorV2,
    },
    /** Whoever goes back to a field has read what was wrong. */
    dismiss: () => {
      failure.dismiss();
      setMissing(nothingMissing);
    },
    /** Tells whether the login can be sent. */
    check: ({ username, password }: Credentials) => {
      setMissing({ username: !username, password: !password });
      return Boolean(username && password);
    },
  };
};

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
  const toldAt = useRef(Number.NEGATIVE_INFINITY);
  const type = (change: Partial<Credentials>) => {
    savedLogin.type(change);
    // Not at every key: actions are logged, and would tell how long the password is.
    if (performance.now() - toldAt.current < TYPING_NEWS_INTERVAL_IN_MS) return;
    toldAt.current = performance.now();
    dispatch(loginTypedAction());
  };
  return { ...savedLogin, type, errors, submit };
};

export type LoginForm = ReturnType<typeof useLoginForm>;
