/*
 * Shows who is signed in, one map setting and the button for logging out, arranged for both
 * layouts from the same parts. The name, the setting and the progress of a logout all come from
 * the store, so the parts take no data from the pages, just a style for the button. The layouts
 * differ in where the button sits and in the portrait frame.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectEntityName } from '@/rdx/provider/selectors';
import { Settings } from '@/rdx/settings/slice';
import { requestLogout, selectIsLoggingOut } from '@/rdx/transientSession/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { BusyButton } from '@/screens/generic/BusyButton';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { createPortraitPage } from '../createPortraitPage';
import { createSettingToggle } from '../createSettingToggle';

const texts = $tk.screens.Profile;
const ids = $tid.screens.ProfileScreen;

const Username = () => {
  // A null, undefined or empty name takes the second branch below, which shows a translated text
  // instead. That text has no test id, so finding ids.username means that a real name is shown.
  const username = useSelector(selectEntityName);
  return (
    <View style={styles.block}>
      <Text type="BodyMRegular" color={Colors.content.secondary} intlId={texts.user} testID={ids.usernameTitle} />
      {username ? (
        <Text type="BodyLRegular" style={styles.name} testID={ids.username}>
          {username}
        </Text>
      ) : (
        <Text type="BodyLRegular" style={styles.name} intlId={texts.unknownProvider} />
      )}
    </View>
  );
};

/** Makes map links search for the client's address instead of the coordinates. */
const MapSearchByAddressToggle = createSettingToggle(Settings.enableMapSearchByAddress, {
  intlId: texts.iosMapSearchByAddressToggle,
  testID: ids.iosMapSearchByAddressToggle,
  shouldWrapText: true,
});

/**
 * A fragment, so the page's own layout applies to both parts directly.
 */
const ProfileDetails = () => (
  <>
    <Username />
    <MapSearchByAddressToggle />
  </>
);

/** The one place where staff log out. */
const LogOutButton = ({ style }: { style: StyleProp<ViewStyle> }) => {
  const { analytics, appLog } = useAppServices();
  const dispatch = useDispatch();
  const handleLogout = () => {
    // The event and the log entry are made first, ahead of anything that the logout request sets
    // off.
    analytics.events.restaurantAppClosed({ type: 'log_out_button' });
    appLog.logoutClicked();
    dispatch(requestLogout({ shouldResetToken: true }));
  };
  // The busy state is read from the store, not kept here, so it also shows for a logout that this
  // button didn't start.
  return (
    <BusyButton
      type="Secondary"
      intlId={texts.logOut}
      testID="screens.Profile.logOut"
      isBusy={useSelector(selectIsLoggingOut)}
      takesEffectAtOnce
      onPress={handleLogout}
      style={style}
    />
  );
};

export const LandscapeProfileScreen = () => (
  <View style={styles.page} testID={ids.view}>
    <ProfileDetails />
    <LogOutButton style={styles.logOut} />
  </View>
);

/**
 * The details sit in a view that takes the free height, which moves the button to the bottom.
 * wholePage comes second in the style list and adds the bottom padding that the landscape page
 * goes without.
 */
export const PortraitProfileScreen = createPortraitPage(
  () => (
    <View style={[styles.page, styles.wholePage]} testID={ids.view}>
      <View style={styles.details}>
        <ProfileDetails />
      </View>
      <LogOutButton style={styles.logOutAtBottom} />
    </View>
  ),
  { intlTitle: texts.title, backBtnTestID: $tid.navigation.profileBackBtn },
);

/**
 * page is shared by both layouts, so its paddings change both. logOut has a fixed width for
 * landscape; logOutAtBottom leaves the width to the layout.
 */
const styles = StyleSheet.create({
  block: { paddingBottom: 9, borderBottomWidth: 1, borderBottomColor: Colors.border.separator },
  name: { fontSize: 16 },
  page: { flex: 1, paddingHorizontal: 24, paddingTop: 18, backgroundColor: Colors.layer.floor1 },
  logOut: { width: 312, marginTop: 24 },
  wholePage: { paddingBottom: 24 },
  details: { flex: 1 },
  logOutAtBottom: { marginTop: 10 },
});
