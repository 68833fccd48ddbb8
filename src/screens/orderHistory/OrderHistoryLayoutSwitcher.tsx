import { GenericErrorScreen } from '@/screens/generic/GenericErrorScreen';

/** Past orders. */
export const OrderHistoryLayoutSwitcher = () => (
  <GenericErrorScreen
    navProps={{ intlTitle: $tk.screens.OrderHistory.title }}
    errorTitleIntlId={$tk.components.MissingPage.title}
  />
);
