import { type ParamListBase, useFocusEffect, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { type RefObject, useCallback, useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  selectIsRequestingPin,
  selectIsValidatingPin,
  selectPinRequestsBlockedUntil,
  selectPinValidationBlockedUntil,
} from '@/rdx/accountRecovery/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { linkButton } from '@/screens/generic/linkButton';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { BlockableButton, useCountdown } from './BlockableButton';
import { CodeInput } from './CodeInput';
import { RecoveryStep } from './RecoveryStep';
import { PIN_LENGTH, usePinForm } from './usePinForm';

const FOCUS_DELAY_IN_MS = 300;

/**
 * Focuses an input each time its screen is opened, shortly after the transition has ended. Browsers have no transitions, so
 * there the delay starts at once.
 */
const useAutoFocusInput = (input: RefObject<{ focus(): void } | null>) => {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  useFocusEffect(
    useCallback(() => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      const cancel = () => clearTimeout(timer);
      const start = () => {
        cancel();
        timer = setTimeout(() => input.current?.focus(), FOCUS_DELAY_IN_MS);
      };
      const unsubscribe = [
        cancel,
        navigation.addListener('transitionStart', cancel),
        navigation.addListener('transitionEnd', start),
      ];
      start();
      return () => unsubscribe.forEach((end) => void end());
    }, [input, navigation]),
  );
};

export interface PinStepProps {
  route: { params?: { isInvalidPinNavFromCreatePassword?: boolean } };
}

/** Asks staff to enter the PIN, and shows the address that it was sent to, if that is known. */
const Instruction = ({ email }: { email: string | undefined }) => {
  const { pinSentNotice, screenInstructionAlreadyHaveCodeV2 } = $tk.screens.AccountRecoveryPinVerification;
  if (!email) return <Text type="BodyMRegular" intlId={screenInstructionAlreadyHaveCodeV2} />;
  return (
    <Text type="BodyMRegular">
      <Text type="BodyMRegular" intlId={pinSentNotice} />
      {'\n'}
      <Text type="BodyMAccent" testID={$tid.screens.AccountRecoveryPinVerification.emailLabel}>
        {email}
      </Text>
    </Text>
  );
};

/** The second step of the recovery: staff type the PIN from the mail, which is sent automatically once it is complete. */
export const AccountRecoveryPinVerification = ({ route }: PinStepProps) => {
  const { config } = useAppServices();
  const secondsToResend = useCountdown(
    useSelector(selectPinRequestsBlockedUntil),
    config.blockRecoveryPinRequestsForSeconds,
  );
  const secondsToCheck = useCountdown(
    useSelector(selectPinValidationBlockedUntil),
    config.blockRecoveryPinValidationForSeconds,
  );
  const field = useRef<TextInput>(null);
  useAutoFocusInput(field);
  const { email, code, message, submit, type, sendAgain } = usePinForm({
    field,
    isCheckBlocked: secondsToCheck > 0,
    isSentBack: Boolean(route.params?.isInvalidPinNavFromCreatePassword),
  });
  const texts = $tk.screens.AccountRecoveryPinVerification;
  const ids = $tid.screens.AccountRecoveryPinVerification;
  return (
    <RecoveryStep
      intlTitle={texts.navTitle}
      testID={ids.view}
      landscapePadding={164}
      isBusy={useSelector(selectIsRequestingPin)}
      isFooterInForm
      footer={
        <>
          <BlockableButton
            secondsLeft={secondsToCheck}
            blockedIntlId={texts.controls.validateCodeAgainBlocked}
            blockedFontType="BodyLAccent"
            intlId={texts.controls.continue}
            isBusy={useSelector(selectIsValidatingPin)}
            onPress={() => submit(code)}
            testID={ids.continueButton}
            style={styles.continue}
          />
          {email && (
            <BlockableButton
              {...linkButton}
              secondsLeft={secondsToResend}
              blockedIntlId={texts.controls.resendCodeBlocked}
              intlId={texts.controls.sendCodeAgain}
              onPress={sendAgain}
              testID={ids.sendCodeAgainButton}
            />
          )}
        </>
      }
    >
      <Instruction email={email} />
      <View style={styles.code}>
        <CodeInput
          ref={field}
          code={code}
          targetCodeLength={PIN_LENGTH}
          onChange={type}
          verifyCode={submit}
          onSubmit={() => submit(code)}
          hasError={Boolean(message)}
          label={useIntlMessage(texts.screenInstructionAlreadyHaveCodeV2)}
          testID={ids.codeInput}
        />
        {message && (
          <Text
            type="BodySRegular"
            color={Colors.content.dangerSecondary}
            role="alert"
            aria-live="assertive"
            intlId={message}
            style={styles.message}
          />
        )}
      </View>
    </RecoveryStep>
  );
};

const styles = StyleSheet.create({
  code: { marginTop: 24 },
  message: { marginTop: 4 },
  continue: { marginTop: 24 },
});
