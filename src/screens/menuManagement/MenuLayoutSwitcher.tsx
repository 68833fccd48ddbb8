import { GenericErrorScreen } from '@/screens/generic/GenericErrorScreen';
import { GenericSpinnerScreen } from '@/screens/generic/GenericSpinnerScreen';
import { LateModule, useLateModule } from '@/screens/generic/LateModule';

const menuScreens = new LateModule(() => import('./MenuScreens'));

const navProps = { intlTitle: $tk.screens.Menu.title };

/** The menu screens. Browsers fetch their chunk when staff first open the menu. */
export const MenuLayoutSwitcher = () => {
  const { module, hasFailed } = useLateModule(menuScreens);
  if (module) return <module.MenuScreens />;
  if (hasFailed) return <GenericErrorScreen navProps={navProps} errorTitleIntlId={$tk.errors.internetConnection} />;
  return <GenericSpinnerScreen navProps={navProps} spinnerSize={48} />;
};
