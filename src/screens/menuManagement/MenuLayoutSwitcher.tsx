import { GenericErrorScreen } from '@/screens/generic/GenericErrorScreen';
import { GenericSpinnerScreen } from '@/screens/generic/GenericSpinnerScreen';
import { LateModule, useLateModule } from '@/screens/generic/LateModule';

const menuScreens = new LateModule(() => import('./MenuScreens'));

const navProps = { intlTitle: $tk.screens.Menu.title };

/** What the restaurant sells. A browser fetches these screens when they are first opened. */
export const MenuLayoutSwitcher = () => {
  const { module, hasFailed } = useLateModule(menuScreens);
  if (module) return <module.MenuScreens />;
  if (hasFailed) return <GenericErrorScreen navProps={navProps} errorTitleIntlId={$tk.errors.internetConnection} />;
  return <GenericSpinnerScreen navProps={navProps} spinnerSize={48} />;
};
