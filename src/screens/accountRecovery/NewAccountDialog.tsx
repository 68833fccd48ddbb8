import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import { clipboard } from '@/platform/clipboard';
import { selectAccountGenerationData, setShowNewAccountDialogAction } from '@/rdx/accountRecovery/slice';
import { IconButton } from '@/screens/generic/IconButton';
import { PortalAwareMessageDialog } from '@/screens/modals/PortalAwareMessageDialog';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const CHECK_MARK_IN_MS = 500;

interface Props {
  labelIntlId: MessageId;
  value: string;
  testID: string;
}

/** A value with its name and a button that copies it. The button turns into a check mark once the value is copied. */
const CopyableField = ({ labelIntlId, value, testID }: Props) => {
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

/** Shows the login of an account that was just recovered. It is shown only once, so nothing but the OK button closes it. */
export const NewAccountDialog = () => {
  const dispatch = useDispatch();
  const { username = '-', password = '-' } = useSelector(selectAccountGenerationData) ?? {};
  const texts = $tk.components.NewAccountDialog;
  const ids = $tid.components.NewAccountDialog.dialog;
  return (
    <PortalAwareMessageDialog
      modal
      modalProps={{ statusBarTranslucent: true }}
      testID={ids.modal}
      style={styles.dialog}
      buttonDirection="column"
      primaryButton={{
        intlId: texts.controls.ok,
        isIrreversible: true,
        onPress: () => dispatch(setShowNewAccountDialogAction({ shouldShowNewAccountDialog: false })),
        testID: ids.okButton,
      }}
    >
      <Text type="HeadingXS" intlId={texts.title} style={styles.title} />
      <Text type="BodyMRegular" color={Colors.content.secondary} intlId={texts.body} style={styles.body} />
      <View style={styles.fields}>
        <CopyableField labelIntlId={texts.fields.login} value={username} testID={ids.usernameLabel} />
        <CopyableField labelIntlId={texts.fields.password} value={password} testID={ids.passwordLabel} />
      </View>
    </PortalAwareMessageDialog>
  );
};

const styles = StyleSheet.create({
  dialog: { width: 300 },
  title: { textAlign: 'center', marginBottom: 8 },
  body: { textAlign: 'center', marginBottom: 24 },
  fields: { gap: 8 },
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
