const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const SERVICE = '.KeepAliveService';
const STARTER = '.KeepAliveService$Starter';
const PURPOSE = 'Watches for new orders and rings for the staff of a restaurant while another app is in front.';

/**
 * Configuration changes that React Native handles itself, in addition to those of the template. For all others, Android
 * recreates the activity, which the app would mistake for being closed.
 */
const CHANGES = ['density', 'fontScale', 'layoutDirection', 'locale', 'mcc', 'mnc', 'navigation', 'touchscreen'];

const service = {
  $: {
    'android:name': SERVICE,
    'android:exported': 'false',
    'android:foregroundServiceType': 'specialUse',
  },
  property: [{ $: { 'android:name': 'android.app.PROPERTY_SPECIAL_USE_FGS_SUBTYPE', 'android:value': PURPOSE } }],
};

const starter = {
  $: { 'android:name': STARTER, 'android:exported': 'false', 'android:enabled': 'false' },
  'intent-filter': [
    {
      action: ['BOOT_COMPLETED', 'MY_PACKAGE_REPLACED'].map((event) => ({
        $: { 'android:name': `android.intent.action.${event}` },
      })),
    },
  ],
};

/** `expo prebuild` may find the entry of an earlier run. */
const replace = (entries = [], entry) => [
  ...entries.filter(({ $ }) => $['android:name'] !== entry.$['android:name']),
  entry,
];

/** Adds the service that runs while staff are signed in, and the receiver that starts it again. */
module.exports = (config) => {
  const permitted = AndroidConfig.Permissions.withPermissions(config, [
    'android.permission.FOREGROUND_SERVICE',
    'android.permission.FOREGROUND_SERVICE_SPECIAL_USE',
    'android.permission.RECEIVE_BOOT_COMPLETED',
    'android.permission.WAKE_LOCK',
  ]);
  return withAndroidManifest(permitted, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    application.service = replace(application.service, service);
    application.receiver = replace(application.receiver, starter);
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    $['android:configChanges'] = [...new Set([...$['android:configChanges'].split('|'), ...CHANGES])].join('|');
    return project;
  });
};
