/*
 * Stacks a navigation header over an error with a retry button, inside the safe area. The header
 * stays outside the centred container, so it keeps its place at the top and can still be used
 * while the content is missing.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Button } from '@/uikit/Button/Button';
import { Colors } from '@/uikit/tokens/Colors';
import { CenteringContainer } from './CenteringContainer';
import { GenericError } from './GenericError';
import { PortraitNav, type PortraitNavProps } from './PortraitNav';
import { SafeAreaWrapper } from './SafeAreaWrapper';

interface Props {
  navProps: PortraitNavProps;
  errorTitleIntlId: MessageId;
  /**
   * Called on each press. No state is kept here, so showing progress and preventing parallel
   * requests is up to the caller.
   */
  onRetry(): void;
}

/** A whole screen whose content could not be fetched, with a button to try again. */
export const GenericRetryScreen = memo(function GenericRetryScreen({ navProps, errorTitleIntlId, onRetry }: Props) {
  return (
    <SafeAreaWrapper>
      <PortraitNav {...navProps} />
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
    </SafeAreaWrapper>
  );
});

/**
 * The error takes the container's full height and centres its own content, so text and button stay
 * together in the middle. The padding keeps long titles off the edges.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: 24, backgroundColor: Colors.layer.floor1 },
  error: { flex: 1 },
  button: { marginTop: 24 },
});
