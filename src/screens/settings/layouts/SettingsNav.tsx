import { useDispatch } from 'react-redux';
import { HomeStackNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { setSelectedSettingAction } from '@/rdx/transientSettings/slice';
import { PortraitNav } from '@/screens/generic/PortraitNav';

interface Props {
  /** Which screen of the orders the arrow leads to. */
  backParams?: { screen: string };
}

/** The header over the list of settings. Its arrow leads out of them. */
export const SettingsNav = ({ backParams }: Props) => {
  const dispatch = useDispatch();
  const leave = () => {
    dispatch(setSelectedSettingAction(undefined));
    dispatch(navigateAction({ appRoute: HomeStackNavigation.Routes.OrderManagementStack, params: backParams }));
  };
  return (
    <PortraitNav
      intlTitle={$tk.screens.Settings.title}
      titleTestID={$tid.screens.SettingsScreen.title}
      backBtnTestID={$tid.navigation.menuBackBtn}
      onNavigateBackPress={leave}
    />
  );
};
