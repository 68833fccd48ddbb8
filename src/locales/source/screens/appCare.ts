/*
 * Provides the English texts for looking after the app itself: version and updates, device
 * permissions, the user's profile and the notices that ask for an update. The app's name is
 * written into the sentences instead of being a placeholder, which is why several texts have a
 * second entry starting with merchantApp. Changes to one of such a pair usually belong in the
 * other too.
 */
import type { MessageTree } from '../../SourceMessage';

/**
 * About.version fills four placeholders on four lines, so a caller has to pass all four values.
 * lastVersion joins the sentences that latestVersion and lastChecked hold separately; the separate
 * ones serve where no date of the last check is to be shown. Deprecated has a remindMeLaterButton
 * and Disabled has none, so the wording lets the first notice be postponed but gives the second
 * just the update button. The note on overlay says that "Display" is a verb, because a translator
 * could otherwise take it for a noun.
 */
export const appCare = {
  About: {
    title: 'About',
    checkForUpdates: 'Check for updates',
    licenses: 'Licenses',
    version:
      'App version {version}\nCodePush Version {codepush}\nCFBundleVersion {bundleVersion}\nCFBundleShortVersionString {bundleString}',
    distribution: 'Distribution {distro}',
    checkingForUpdates: 'Checking for updates...',
    updateRequired: 'Update required.',
    lastVersion: 'You have the latest version of Tarv Restaurant.\nLast checked on {lastCheck}.',
    merchantAppLatestVersionLastChecked: 'You have the latest version of Tarv Merchant.\nLast checked on {lastCheck}.',
    latestVersion: 'You have the latest version of Tarv Restaurant.',
    merchantAppLatestVersion: 'You have the latest version of Tarv Merchant.',
    lastChecked: 'Last checked on {lastCheck}.',
    checkFailed: "Couldn't check for updates. Please try again",
  },
  AppPermissions: {
    title: 'Permissions',
    subtitle: 'The app needs these permissions to alert you about new orders',
    enableAll: 'Enable all',
    notAllowedToDisable: "Permissions can't be disabled here. Please use the device settings",
    notifications: 'Notifications',
    disableBatteryOptimization: 'Disable battery optimization',
    contacts: 'Contacts',
    bluetooth: 'Bluetooth',
    location: 'Location',
    readPhoneState: 'Phone data',
    readStorage: 'Read storage',
    writeStorage: 'Write storage',
    fullScreenIntent: {
      text: 'Critical order alerts',
      context: {
        location: 'Label of a toggle in the permissions dialog, which is shown at every launch.',
        meaning: 'Lets the app show order alerts on the full screen, even while the screen is off.',
      },
    },
    overlay: {
      text: 'Display over other apps',
      context: {
        location: 'Label of a toggle in the permissions dialog, which is shown at every launch.',
        meaning:
          'Lets the app come to the front when new orders arrive while other apps are in use. "Display" is a verb here.',
      },
    },
  },
  Profile: {
    title: 'Profile',
    logOut: 'Log out',
    description: 'You are currently logged in as {username}.\nClick the logout button below to log out.',
    unknownProvider: 'Unknown Provider',
    user: 'User',
    iosMapSearchByAddressToggle: 'Place map pin by address lookup instead of coordinates',
  },
  Deprecated: {
    updateTitle: 'Update required',
    updateDescription: 'A new version of Tarv Restaurant is available, please update now.',
    merchantAppNewVersionAvailable: 'A new version of Tarv Merchant is available, please update now.',
    remindMeLaterButton: 'Remind me later',
    updateNowButton: 'Update now',
  },
  Disabled: {
    updateTitle: 'Update required',
    updateDescription: 'A new version of Tarv Restaurant is available, please update now.',
    merchantAppNewVersionAvailable: 'A new version of Tarv Merchant is available, please update now.',
    updateNowButton: 'Update now',
  },
} satisfies MessageTree;
