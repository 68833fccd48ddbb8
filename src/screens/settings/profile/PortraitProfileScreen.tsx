/*
 * Frames the profile with a title bar and a back button, and keeps the log-out button at the
 * bottom of the page.
 */
import { StyleSheet, View } from 'react-native';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Colors } from '@/uikit/tokens/Colors';
import { LogOutButton } from './LogOutButton';
import { ProfileDetails } from './ProfileDetails';

/** The profile as a screen of its own. */
export const PortraitProfileScreen = () => (
  <SafeAreaWrapper>
    <PortraitNav intlTitle={$tk.screens.Profile.title} backBtnTestID={$tid.navigation.profileBackBtn} />
    <View style={styles.page} testID={$tid.screens.ProfileScreen.view}>
      <View style={styles.details}>
        <ProfileDetails />
      </View>
      <LogOutButton style={styles.logOut} />
    </View>
  </SafeAreaWrapper>
);

/**
 * paddingTop wins over the general padding, so the top gets 18 and the other sides 24. The flex of
 * details takes up the free height, which is what pushes the button down.
 */
const styles = StyleSheet.create({
  page: { flex: 1, padding: 24, paddingTop: 18, backgroundColor: Colors.layer.floor1 },
  details: { flex: 1 },
  logOut: { marginTop: 10 },
});
