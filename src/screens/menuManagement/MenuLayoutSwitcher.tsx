/*
 * Loads the menu screens on demand, with a spinner until they arrive and a connection error if
 * that fails. A loaded module is checked first, so it takes precedence over a failure.
 */
import { GenericErrorScreen } from '@/screens/generic/GenericErrorScreen';
import { GenericSpinnerScreen } from '@/screens/generic/GenericSpinnerScreen';
import { LazyModule, useLazyModule } from '@/screens/generic/LazyModule';

/**
 * Created once outside the component, so a remount uses the same loader.
 */
const menuScreens = new LazyModule(() => import('./MenuScreens'));

const navProps = { intlTitle: $tk.screens.Menu.title };

/** The menu screens. Browsers fetch their chunk when staff first open the menu. */
export const MenuLayoutSwitcher = () => {
  const { module, hasFailed } = useLazyModule(menuScreens);
  if (module) return <module.MenuScreens />;
  if (hasFailed) return <GenericErrorScreen navProps={navProps} errorTitleIntlId={$tk.errors.internetConnection} />;
  return <GenericSpinnerScreen navProps={navProps} spinnerSize={48} />;
};
