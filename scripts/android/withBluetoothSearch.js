const { withAndroidManifest } = require('expo/config-plugins');

/** Lets the app find Bluetooth printers without access to the location. Up to Android 11, this isn't possible. */
module.exports = (config) =>
  withAndroidManifest(config, (project) => {
    const permissions = project.modResults.manifest['uses-permission'];
    const search = permissions.find(({ $ }) => $['android:name'] === 'android.permission.BLUETOOTH_SCAN');
    search.$['android:usesPermissionFlags'] = 'neverForLocation';
    return project;
  });
