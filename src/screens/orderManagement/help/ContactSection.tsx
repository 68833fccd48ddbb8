/*
 * Lays out a titled block and its lines of text, so that the contacts share one look. The caller
 * supplies the lines as children.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Text, type TextProps } from '@/uikit/Text/Text';

type Props = PropsWithChildren<{ intlTitle: MessageId; testID: string; titleTestID: string }>;

/** One person to call. */
export const ContactSection = ({ intlTitle, testID, titleTestID, children }: Props) => (
  <View style={styles.section} testID={testID}>
    <Text type="HeadingXS" style={styles.title} intlId={intlTitle} testID={titleTestID} />
    {children}
  </View>
);

/**
 * The props come after the preset type, so a caller can replace it along with any other text
 * property.
 */
export const ContactLine = (props: TextProps) => <Text type="BodyMRegular" {...props} />;

const styles = StyleSheet.create({
  section: { marginBottom: 40 },
  title: { marginBottom: 4 },
});
