import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import {
  generatePinAsyncAction,
  resetAccountRecoveryToEntryPointAction,
  selectIsRequestingPin,
  selectPinGenerationError,
  selectPinRequestsBlockedUntil,
} from '@/rdx/accountRecovery/slice';
import type { RootState } from '@/rdx/allReducers';
import { AuthNavigation, RootNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { linkButton } from '@/screens/generic/linkButton';
import { useFailureNotice } from '@/screens/generic/useFailureNotice';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { BlockableButton, useCountdown } from './BlockableButton';
import { RecoveryStep } from './RecoveryStep';
import { ValidatedInput, type ValidatedInputRef } from './ValidatedInput';
import { validateEmailAddress } from './validators';

const goToPinStep = navigateAction({
  appRoute: RootNavigation.Routes.AuthStack,
  params: { screen: AuthNavigation.Routes.AuthAccountRecoveryPinVerification },
});

/** Resets the recovery each time staff open this step, except for the pause between two mails. */
const useResetOnFocus = () => {
  const store = useStore<RootState>();
  const reset = useCallback(() => void store.dispatch(resetAccountRecoveryToEntryPointAction()), [store]);
  useFocusEffect(reset);
  // If staff leave while the PIN request is pending, its response must not navigate them to the next step.
  useMount(() => () => {
    if (selectIsRequestingPin(store.getState())) reset();
  });
};

/** The first step of the recovery: staff enter their e-mail address, and a PIN is sent there. */
export const AccountRecoveryEntryPoint = () => {
  const { analytics, config } = useAppServices();
  const dispatch = useDispatch();
  const [email, setEmail] = useState('');
  const field = useRef<ValidatedInputRef>(null);
  const isRequestingPin = useSelector(selectIsRequestingPin);
  const failure = useFailureNotice(useSelector(selectPinGenerationError));
  const blockedUntil = useSelector(selectPinRequestsBlockedUntil);
  const secondsLeft = useCountdown(blockedUntil, config.blockRecoveryPinRequestsForSeconds);
  useResetOnFocus();

  const sendPin = () => {
    if (isRequestingPin || secondsLeft > 0 || !field.current?.blurAndValidate()) return;
    dispatch(generatePinAsyncAction.request({ email, redirectOnSuccess: true }));
  };
  const goOnWithPin = () => {
    analytics.events.accountRecoveryAlreadyHavePinTapped();
    dispatch(goToPinStep);
  };
  const texts = $tk.screens.AccountRecoveryEntryPoint;
  const ids = $tid.screens.AccountRecoveryEntryPoint;
  return (
    <RecoveryStep
      intlTitle={texts.navTitle}
      testID={ids.view}
      landscapePadding={152}
      isBusy={isRequestingPin}
      footer={
        <>
          <BlockableButton
            secondsLeft={secondsLeft}
            blockedIntlId={texts.controls.sendPinBlocked}
            intlId={texts.controls.sendPin}
            onPress={sendPin}
            testID={ids.sendPinButton}
            style={styles.send}
          />
          <Button
            {...linkButton}
            intlId={texts.controls.alreadyHavePin}
            onPress={goOnWithPin}
            testID={ids.alreadyHavePinButton}
          />
        </>
      }
    >
      <Text type="BodyMRegular" intlId={texts.screenInstruction} />
      <ValidatedInput
        ref={field}
        testID={ids.emailInput}
        placeholderIntlId={$tk.components.EmailInput.email}
        value={email}
        validator={validateEmailAddress}
        errorIntlId={failure.isShown ? texts.errors.sendPinError : undefined}
        onChangeText={(text) => {
          setEmail(text);
          failure.dismiss();
        }}
        onSubmitEditing={sendPin}
        returnKeyType="send"
        keyboardType="email-address"
        autoComplete="email"
        textContentType="emailAddress"
        style={styles.field}
      />
    </RecoveryStep>
  );
};

const styles = StyleSheet.create({
  field: { marginTop: 24 },
  send: { marginTop: 32 },
});
