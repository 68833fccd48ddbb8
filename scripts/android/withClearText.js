const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** By default, Android blocks plain HTTP in release builds. */
module.exports = (config, { isNeeded }) =>
  withAndroidManifest(config, (project) => {
    const { $ } = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    if (isNeeded) $['android:usesCleartextTraffic'] = 'true';
    return project;
  });
