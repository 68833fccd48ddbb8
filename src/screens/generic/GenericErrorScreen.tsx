/*
 * Puts a navigation header above an info message, inside the safe area. It offers no retry, so the
 * header is the only other element here.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { GenericError } from './GenericError';
import { PortraitNav, type PortraitNavProps } from './PortraitNav';
import { SafeAreaWrapper } from './SafeAreaWrapper';

interface Props {
  navProps: PortraitNavProps;
  errorTitleIntlId: MessageId;
}

/** A full screen with a header and a message instead of content. */
export const GenericErrorScreen = memo(function GenericErrorScreen({ navProps, errorTitleIntlId }: Props) {
  return (
    <SafeAreaWrapper>
      <PortraitNav {...navProps} />
      <GenericError type="info" intlIdTitle={errorTitleIntlId} style={styles.notice} />
    </SafeAreaWrapper>
  );
});

/**
 * Fills the space below the header, so that GenericError's own centring puts the message in its
 * middle.
 */
const styles = StyleSheet.create({ notice: { flex: 1 } });
