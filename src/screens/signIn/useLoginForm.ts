import { Keyboard } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { authenticateAsync } from '@/rdx/session/actions';
import { selectIsLoggingIn } from '@/rdx/transientSession/selectors';
import { useLoginErrors } from './useLoginErrors';
import { useSavedLogin } from './useSavedLogin';

/** The login as it stands in the fields, and what becomes of it. */
export const useLoginForm = (isLoginRenewed: boolean) => {
  const dispatch = useDispatch();
  const savedLogin = useSavedLogin(isLoginRenewed);
  const errors = useLoginErrors();
  const isLoggingIn = useSelector(selectIsLoggingIn);
  const submit = () => {
    if (isLoggingIn) return;
    Keyboard.dismiss();
    if (errors.check(savedLogin.login)) dispatch(authenticateAsync.request(savedLogin.login));
  };
  return { ...savedLogin, errors, submit };
};

export type LoginForm = ReturnType<typeof useLoginForm>;
