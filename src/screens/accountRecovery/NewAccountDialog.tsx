import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAccountGenerationData, setShowNewAccountDialogAction } from '@/rdx/accountRecovery/slice';
import { PortalAwareMessageDialog } from '@/screens/modals/PortalAwareMessageDialog';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { CopyableField } from './CopyableField';

/** Shows the login of an account that was just recovered, this one time. The OK button is the only way out. */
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
});
