/*
 * Draws the button that closes the app. A press reports an analytics event and then dispatches the
 * close action with the orientation given by the parent, and the store's closing state makes the
 * button busy.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { AppContentOrientation } from '@/rdx/orientation/slice';
import { closeAppAction, selectIsClosingApp } from '@/rdx/system/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { BusyButton } from '../BusyButton';

interface Props {
  orientation: AppContentOrientation;
  style: StyleProp<ViewStyle>;
}

export const CloseAppButton = ({ orientation, style }: Props) => {
  const { analytics } = useAppServices();
  const dispatch = useDispatch();
  // The event goes out first, so that reporting it does not depend on what the close action sets
  // off.
  const close = () => {
    analytics.events.restaurantAppClosed({ type: 'close_app_button' });
    dispatch(closeAppAction({ pressedForOrientation: orientation }));
  };
  return (
    <BusyButton
      type="Danger"
      fontType="BodyMAccent"
      intlId={$tk.components.SettingsMenu.closeApp}
      testID={$tid.screens.SettingsScreen.closeAppBtn}
      isBusy={useSelector(selectIsClosingApp)}
      onPress={close}
      style={style}
    />
  );
};
