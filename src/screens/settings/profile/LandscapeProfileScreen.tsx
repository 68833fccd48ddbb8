/*
 * Stacks the profile details and the log-out button on one page, with no title bar of its own.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';
import { LogOutButton } from './LogOutButton';
import { ProfileDetails } from './ProfileDetails';

/** The profile beside the list of settings. */
export const LandscapeProfileScreen = () => (
  <View style={styles.page} testID={$tid.screens.ProfileScreen.view}>
    <ProfileDetails />
    <LogOutButton style={styles.logOut} />
  </View>
);

/**
 * The button has a fixed width here and follows the details directly, 24 below them.
 */
const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, paddingTop: 18, backgroundColor: Colors.layer.floor1 },
  logOut: { width: 312, marginTop: 24 },
});
