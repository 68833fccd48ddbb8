import { GenericErrorScreen } from '@/screens/generic/GenericErrorScreen';

/** What the restaurant sells. */
export const MenuLayoutSwitcher = () => (
  <GenericErrorScreen
    navProps={{ intlTitle: $tk.screens.Menu.title }}
    errorTitleIntlId={$tk.components.MissingPage.title}
  />
);
