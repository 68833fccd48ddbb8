import { useState } from 'react';
import { useSelector } from 'react-redux';
import { selectAuthError } from '@/rdx/session/selectors';
import type { Credentials } from '@/rdx/session/types';
import { useFailureNotice } from '@/screens/generic/useFailureNotice';

const nothingMissing = { username: false, password: false };

/** What the fields of the login complain about: what was left out, else that the last sign-in failed. */
export const useLoginErrors = () => {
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
