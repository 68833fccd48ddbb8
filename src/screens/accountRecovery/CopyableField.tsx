import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { clipboard } from '@/platform/clipboard';
import { IconButton } from '@/screens/generic/IconButton';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const CHECK_MARK_IN_MS = 500;

interface Props {
  labelIntlId: MessageId;
  value: string;
  testID: string;
}

/** A value with its name and a button that copies it. The button turns into a check mark once the value is copied. */
export const CopyableField = ({ labelIntlId, value, testID }: Props) => {
  const [isCopied, setIsCopied] = useState(false);
  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setIsCopied(false), CHECK_MARK_IN_MS);
    return () => clearTimeout(timer);
  }, [isCopied]);
  const copy = useCallback(async () => {
    if (await clipboard.copy(value)) setIsCopied(true);
  }, [value]);
  return (
    <View style={styles.box}>
      <View style={styles.texts}>
        <Text type="BodySRegular" color={Colors.content.secondary} intlId={labelIntlId} />
        <Text type="BodyMRegular" selectable testID={testID}>
          {value}
        </Text>
      </View>
      <IconButton
        name={isCopied ? 'checkmark' : 'copy'}
        color={isCopied ? Colors.content.actionPrimary : Colors.content.primary}
        label={$tk.components.NewAccountDialog.controls.copy}
        onPress={copy}
        style={!isCopied && styles.turned}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: 252,
    minHeight: 56,
    paddingHorizontal: 16,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: Colors.bg.neutralSecondary,
  },
  texts: { flexShrink: 1 },
  turned: { transform: [{ rotate: '90deg' }] },
});
