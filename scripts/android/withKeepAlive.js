const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const SERVICE = 'com.asterinet.react.bgactions.RNBackgroundActionsTask';
const PURPOSE = 'Watches for new orders and rings for the staff of a restaurant while another app is in front.';

/**
 * Changes of the device that React Native copes with, beside those of the template. For any other, Android makes the screen
 * anew; and when its screen goes, the app takes itself for closed.
 */
const CHANGES = ['density', 'fontScale', 'layoutDirection', 'locale', 'mcc', 'mnc', 'navigation', 'touchscreen'];

/** Lets the service of react-native-background-actions run for as long as staff are signed in. */
module.exports = (config) => {
  const permitted = AndroidConfig.Permissions.withPermissions(config, [
    'android.permission.FOREGROUND_SERVICE',
    'android.permission.FOREGROUND_SERVICE_SPECIAL_USE',
    'android.permission.WAKE_LOCK',
  ]);
  return withAndroidManifest(permitted, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    const others = (application.service ?? []).filter(({ $ }) => $['android:name'] !== SERVICE);
    application.service = [
      ...others,
      {
        $: { 'android:name': SERVICE, 'android:exported': 'false', 'android:foregroundServiceType': 'specialUse' },
        property: [{ $: { 'android:name': 'android.app.PROPERTY_SPECIAL_USE_FGS_SUBTYPE', 'android:value': PURPOSE } }],
      },
    ];
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    $['android:configChanges'] = [...new Set([...$['android:configChanges'].split('|'), ...CHANGES])].join('|');
    return project;
  });
};
