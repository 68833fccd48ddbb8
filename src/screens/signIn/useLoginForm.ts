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

/** The errors of the login fields: an empty field, or else the failure of the last sign-in. */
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
    /** Called when a field gets the focus: by then staff have read the error. */
    dismiss: () => {
      failure.dismiss();
      setMissing(nothingMissing);
    },
    /** Returns whether the login can be sent. */
    check: ({ username, password }: Credentials) => {
      setMissing({ username: !username, password: !password });
      return Boolean(username && password);
    },
  };
};

const TYPING_REPORT_INTERVAL_IN_MS = 5000;

/** The state of the login form, with the functions to change and submit it. */
export const useLoginForm = (isLoginRenewed: boolean) => {
  const dispatch = useDispatch();
  const savedLogin = useSavedLogin(isLoginRenewed);
  const errors = useLoginErrors();
  const isLoggingIn = useSelector(selectIsLoggingIn);
  const submit = () => {
    if (isLoggingIn) return;
    Keyboard.dismiss();
    // Counts as user activity, so that no alert covers the orders right after the sign-in.
    dispatch(notifyUserActivityAction());
    if (errors.check(savedLogin.login)) dispatch(authenticateAsync.request(savedLogin.login));
  };
  const reportedAt = useRef(Number.NEGATIVE_INFINITY);
  const type = (change: Partial<Credentials>) => {
    savedLogin.type(change);
    // Not for every key: actions are logged, so their number would reveal the length of the password.
    if (performance.now() - reportedAt.current < TYPING_REPORT_INTERVAL_IN_MS) return;
    reportedAt.current = performance.now();
    dispatch(loginTypedAction());
  };
  return { ...savedLogin, type, errors, submit };
};

export type LoginForm = ReturnType<typeof useLoginForm>;
