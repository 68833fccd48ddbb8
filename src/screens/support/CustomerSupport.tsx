import { GenericErrorScreen } from '@/screens/generic/GenericErrorScreen';

/** The platform's support. */
export const CustomerSupport = () => (
  <GenericErrorScreen
    navProps={{ intlTitle: $tk.screens.Support.title }}
    errorTitleIntlId={$tk.components.MissingPage.title}
  />
);
