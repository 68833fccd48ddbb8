import { useFocusEffect } from '@react-navigation/native';
import { type RefObject, useCallback, useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import {
  generatePinAsyncAction,
  type PinFailure,
  resetAccountRecoveryToCodeVerificationAction,
  selectCurrentEmailAddress,
  selectHasPinValidationResult,
  selectPinGenerationError,
  selectPinValidationError,
  validatePinAsyncAction,
} from '@/rdx/accountRecovery/slice';
import { useValueHasChanged } from '@/screens/generic/useValueHasChanged';

export const PIN_LENGTH = 6;

const describe = (failure: PinFailure | undefined, isSentBack: boolean) => {
  const { pinVerificationError, incorrectPin, incorrectPinDuringAccountCreation } =
    $tk.screens.AccountRecoveryPinVerification.errors;
  if (!failure) return undefined;
  if (!failure.isPinInvalid) return pinVerificationError;
  return isSentBack ? incorrectPinDuringAccountCreation : incorrectPin;
};

interface Setup {
  field: RefObject<{ blur(): void } | null>;
  isCheckBlocked: boolean;
  /** The next step was told that the PIN is invalid, and returned to this one. */
  isSentBack: boolean;
}

/** The state of the PIN form: the typed code, the functions to send it or request a new one, and the error message. */
export const usePinForm = ({ field, isCheckBlocked, isSentBack }: Setup) => {
  const dispatch = useDispatch();
  const email = useSelector(selectCurrentEmailAddress);
  const failure = useSelector(selectPinValidationError);
  const hasResult = useSelector(selectHasPinValidationResult);
  // A mail that failed on the first step was reported there, so only later failures count here.
  const mailFailure = useValueHasChanged(useSelector(selectPinGenerationError));
  const [code, setCode] = useState('');
  const [message, setMessage] = useState<MessageId>();
  const { pinNotProvided, sendPinError } = $tk.screens.AccountRecoveryPinVerification.errors;

  useFocusEffect(
    useCallback(() => {
      setCode('');
      if (!isSentBack) dispatch(resetAccountRecoveryToCodeVerificationAction());
    }, [dispatch, isSentBack]),
  );
  useEffect(() => {
    if (hasResult) setCode('');
  }, [hasResult]);
  useEffect(() => setMessage(describe(failure, isSentBack)), [failure, isSentBack]);
  useEffect(() => {
    if (mailFailure.hasChanged && mailFailure.value) setMessage(sendPinError);
  }, [mailFailure, sendPinError]);

  const submit = (pin: string) => {
    if (isCheckBlocked) return;
    if (pin.length !== PIN_LENGTH) return setMessage(pinNotProvided);
    setMessage(undefined);
    field.current?.blur();
    dispatch(validatePinAsyncAction.request({ pin }));
  };
  return {
    email,
    code,
    message,
    submit,
    type: (text: string) => {
      setCode(text);
      // Starting a new code dismisses the error of the previous one.
      if (text.length === 1 && (failure || mailFailure.value)) setMessage(undefined);
    },
    sendAgain: () => {
      setCode('');
      setMessage(undefined);
      if (email) dispatch(generatePinAsyncAction.request({ email, redirectOnSuccess: false }));
    },
  };
};
