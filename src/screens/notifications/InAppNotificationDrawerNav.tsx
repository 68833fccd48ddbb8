/*
 * Renders the header of the notifications drawer, a title with a close button on the right in
 * landscape and on the left in portrait. A press closes the drawer through the store, by way of
 * `useRightDrawer`.
 */
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { IconButton } from '@/screens/generic/IconButton';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { Colors } from '@/uikit/tokens/Colors';
import { useRightDrawer } from './useRightDrawer';

const ids = $tid.navigation.inAppNotifications;

/**
 * The header receives this as a component and not as an element, so `close` comes from the hook
 * instead of a prop. It has to stay outside the header, or each render would create a new type and
 * remount the button.
 */
const CloseSign = () => {
  const { close } = useRightDrawer();
  return (
    <IconButton
      name="close"
      color={Colors.content.primary}
      label={$tk.global.actions.close}
      onPress={close}
      testID={ids.closeBtn}
    />
  );
};

/** The header of the notifications. In portrait they cover the whole screen, and it is the way back. */
export const InAppNotificationDrawerNav = () => {
  const isLandscape = useIsAppContentOrientationLandscape();
  return (
    <PortraitNav
      intlTitle={$tk.screens.inAppNotifications.navTitle}
      titleTestID={ids.title}
      shouldHideBackButton
      hideShadow={isLandscape}
      {...(isLandscape ? { rightButtonComponent: CloseSign } : { leftButtonComponent: CloseSign })}
    />
  );
};
