/*
 * Combines GenericError with a retry button for use inside a screen that has its own header.
 * GenericRetryScreen shows the same content with a header.
 */
import { StyleSheet } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Button } from '@/uikit/Button/Button';
import { Colors } from '@/uikit/tokens/Colors';
import { CenteringContainer } from './CenteringContainer';
import { GenericError } from './GenericError';

interface Props {
  errorTitleIntlId: MessageId;
  /**
   * Nothing here shows that a retry is running, so the parent has to replace this view while it
   * fetches.
   */
  onRetry(): void;
}

/** Shown in place of a screen's content if it could not be fetched. */
export const GenericRetry = ({ errorTitleIntlId, onRetry }: Props) => (
  <CenteringContainer style={styles.content}>
    <GenericError intlIdTitle={errorTitleIntlId} style={styles.error}>
      <Button
        type="Secondary"
        intlId={$tk.global.actions.retry}
        iconName="refresh"
        style={styles.button}
        onPress={onRetry}
      />
    </GenericError>
  </CenteringContainer>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: 24, backgroundColor: Colors.layer.floor1 },
  error: { flex: 1 },
  button: { marginTop: 24 },
});
