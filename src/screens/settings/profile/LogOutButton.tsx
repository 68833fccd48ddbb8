/*
 * Records a press on the log-out button and then requests the logout, showing the button as busy
 * for as long as the store says that a logout is under way.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { requestLogout, selectIsLoggingOut } from '@/rdx/transientSession/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { BusyButton } from '../BusyButton';

/** The one place where staff log out. */
export const LogOutButton = ({ style }: { style: StyleProp<ViewStyle> }) => {
  const { analytics, appLog } = useAppServices();
  const dispatch = useDispatch();
  const handleLogout = () => {
    // Both records come before the request, so they precede whatever the logout sets off.
    analytics.events.restaurantAppClosed({ type: 'log_out_button' });
    appLog.logoutClicked();
    dispatch(requestLogout({ shouldResetToken: true }));
  };
  return (
    <BusyButton
      type="Secondary"
      intlId={$tk.screens.Profile.logOut}
      testID="screens.Profile.logOut"
      isBusy={useSelector(selectIsLoggingOut)}
      onPress={handleLogout}
      style={style}
    />
  );
};
