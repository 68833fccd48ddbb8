import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import {
  generateAccountAsyncAction,
  selectAccountGenerationError,
  selectIsGeneratingAccount,
  selectIsLoggingInWithNewAccount,
} from '@/rdx/accountRecovery/slice';
import type { RootState } from '@/rdx/allReducers';
import { useFailureNotice } from '@/screens/generic/useFailureNotice';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { RecoveryStep } from './RecoveryStep';
import { ValidatedInput, type ValidatedInputRef } from './ValidatedInput';
import { createPasswordConfirmationValidator, createPasswordValidator } from './validators';

const MIN_LENGTH = 11;
const validatePassword = createPasswordValidator(MIN_LENGTH);

const selectIsBusy = (state: RootState) => selectIsGeneratingAccount(state) || selectIsLoggingInWithNewAccount(state);

const newPassword = { secureTextEntry: true, autoComplete: 'new-password', textContentType: 'newPassword' } as const;

/** The last step of the recovery: staff choose a new password, and are signed in with it. */
export const AccountRecoveryCreatePassword = () => {
  const dispatch = useDispatch();
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const passwordField = useRef<ValidatedInputRef>(null);
  const confirmationField = useRef<ValidatedInputRef>(null);
  const isBusy = useSelector(selectIsBusy);
  const failure = useFailureNotice(useSelector(selectAccountGenerationError));

  const confirm = () => {
    // Validates both fields, even if the first is invalid, so that each shows its error.
    const areValid = [passwordField, confirmationField].map((field) => field.current?.blurAndValidate());
    if (!isBusy && areValid.every(Boolean)) dispatch(generateAccountAsyncAction.request({ password }));
  };
  const texts = $tk.screens.AccountRecoveryCreatePassword;
  const { inputs } = $tk.components.NewPasswordForm;
  const ids = $tid.screens.AccountRecoveryCreatePassword;
  return (
    <RecoveryStep
      intlTitle={texts.navTitle}
      testID={ids.view}
      landscapePadding={136}
      isBusy={isBusy}
      isFinal
      footer={
        <Button
          fontType="BodyLAccent"
          intlId={texts.controls.confirm}
          onPress={confirm}
          testID={ids.confirmButton}
          style={styles.confirm}
        />
      }
    >
      <Text type="BodyMRegular" intlId={texts.screenInstruction} />
      <Text type="BodyMRegular" intlId={texts.passwordRequirements} intlValues={{ minPasswordLength: MIN_LENGTH }} />
      <ValidatedInput
        {...newPassword}
        ref={passwordField}
        testID={ids.newPasswordInput}
        placeholderIntlId={inputs.newPassword}
        value={password}
        validator={validatePassword}
        onChangeText={(text) => {
          setPassword(text);
          failure.dismiss();
        }}
        onSubmitEditing={() => confirmationField.current?.focus()}
        submitBehavior="submit"
        returnKeyType="next"
        style={styles.field}
      />
      <ValidatedInput
        {...newPassword}
        ref={confirmationField}
        testID={ids.confirmNewPasswordInput}
        placeholderIntlId={inputs.confirmPassword}
        value={confirmation}
        validator={createPasswordConfirmationValidator(password)}
        onChangeText={(text) => {
          setConfirmation(text);
          failure.dismiss();
        }}
        onSubmitEditing={confirm}
        returnKeyType="go"
        style={styles.field}
      />
      {failure.isShown && (
        <Text
          type="BodySRegular"
          color={Colors.content.dangerSecondary}
          role="alert"
          aria-live="assertive"
          intlId={texts.errors.accountCreationFailed}
          style={styles.failure}
        />
      )}
    </RecoveryStep>
  );
};

const styles = StyleSheet.create({
  field: { marginTop: 24 },
  failure: { marginTop: 8 },
  confirm: { marginTop: 24 },
});
