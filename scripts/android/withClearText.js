const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** A release build speaks plain HTTP only when it's told to. */
module.exports = (config, { isNeeded }) =>
  withAndroidManifest(config, (project) => {
    const { $ } = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    if (isNeeded) $['android:usesCleartextTraffic'] = 'true';
    return project;
  });
