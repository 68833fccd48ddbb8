import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';
import { Button } from '@/uikit/Button/Button';
import { GenericError, type GenericErrorProps } from './GenericError';
import { ResetDeveloperSettingsButton } from './ResetDeveloperSettingsButton';

interface Props extends Pick<GenericErrorProps, 'type' | 'intlIdTitle'> {
  retryLabelIntlId?: MessageId;
  /** Without it the button restarts the app. */
  onRetryPress?(): void;
}

const restart = () => void ExitAppUtil.restartApp();

/** An error with a button to retry or restart. Developers can also reset their settings, which may be the cause. */
export const ErrorWithRestartButton = memo(function ErrorWithRestartButton(props: Props) {
  const { type, intlIdTitle, retryLabelIntlId = $tk.errors.restartApp, onRetryPress = restart } = props;
  return (
    <GenericError type={type} intlIdTitle={intlIdTitle}>
      <Button style={styles.button} intlId={retryLabelIntlId} onPress={onRetryPress} />
      <ResetDeveloperSettingsButton style={styles.button} />
    </GenericError>
  );
});

const styles = StyleSheet.create({ button: { width: 304, marginTop: 24 } });
