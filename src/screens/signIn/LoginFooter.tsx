import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { AuthNavigation, RootNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectIsLoggingIn } from '@/rdx/transientSession/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { BusyButton } from '@/screens/generic/BusyButton';
import { linkButton } from '@/screens/generic/linkButton';
import { ResetDeveloperSettingsButton } from '@/screens/generic/ResetDeveloperSettingsButton';
import { Button } from '@/uikit/Button/Button';

interface Props {
  handleSubmit(): void;
  openPartnerUrl(): void;
  isBecomePartnerVisible: boolean;
}

const goToAccountRecovery = navigateAction({
  appRoute: RootNavigation.Routes.AuthStack,
  params: { screen: AuthNavigation.Routes.AuthAccountRecoveryEntryPoint },
});

/** The buttons under the login's fields. */
export const LoginFooter = ({ handleSubmit, openPartnerUrl, isBecomePartnerVisible }: Props) => {
  const { analytics } = useAppServices();
  const dispatch = useDispatch();
  const recoverAccount = () => {
    analytics.events.accountRecoveryFlowInitiated();
    dispatch(goToAccountRecovery);
  };
  return (
    <>
      <BusyButton
        testID={$tid.screens.Login.continueButton}
        intlId={$tk.screens.Login.log_in}
        isBusy={useSelector(selectIsLoggingIn)}
        onPress={handleSubmit}
        style={styles.logIn}
      />
      <Button
        {...linkButton}
        testID={$tid.screens.Login.dontKnowPasswordButton}
        intlId={$tk.screens.Login.dontKnowPassword}
        onPress={recoverAccount}
      />
      {isBecomePartnerVisible && (
        <Button
          {...linkButton}
          testID={$tid.screens.Login.becomePartner}
          intlId={$tk.screens.Login.becomePartner}
          onPress={openPartnerUrl}
        />
      )}
      <ResetDeveloperSettingsButton style={styles.reset} />
    </>
  );
};

const styles = StyleSheet.create({
  logIn: { width: 312, marginTop: 24 },
  reset: { marginTop: 24 },
});
