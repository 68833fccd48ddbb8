import { GenericErrorScreen } from '@/screens/generic/GenericErrorScreen';

/** Sends whoever does not know the password to the support, who can help. */
export const AccountRecoveryEntryPoint = () => (
  <GenericErrorScreen
    navProps={{ intlTitle: $tk.screens.AccountRecoveryEntryPoint.navTitle }}
    errorTitleIntlId={$tk.screens.ContactSupport.title}
  />
);
