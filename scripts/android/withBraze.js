const { readFileSync } = require('node:fs');
const { default: withBraze } = require('@braze/expo-plugin');
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const { Manifest } = AndroidConfig;

// Firebase delivers each push to a single service: to this one if it is declared, otherwise to that of Expo.
const SERVICE = 'com.braze.push.BrazeFirebaseMessagingService';
const NEXT_SERVICE = 'expo.modules.notifications.service.ExpoFirebaseMessagingService';

const withoutService = (config) =>
  withAndroidManifest(config, (project) => {
    const application = Manifest.getMainApplicationOrThrow(Manifest.ensureToolsAvailable(project.modResults));
    const removal = { $: { 'android:name': SERVICE, 'tools:node': 'remove' } };
    application.service = [...(application.service ?? []), removal];
    return project;
  });

const readSenderId = ({ android: { googleServicesFile } }) =>
  googleServicesFile && JSON.parse(readFileSync(googleServicesFile, 'utf8')).project_info.project_number;

/**
 * Sets up Braze, whose service registers for pushes and passes on those that aren't its own. Without an API key, that service
 * has to be removed: it would keep the pushes without handling them.
 */
module.exports = (config, { apiKey }) => {
  const senderId = apiKey && readSenderId(config);
  const withSettings = withBraze(config, {
    enableFirebaseCloudMessaging: Boolean(senderId),
    firebaseCloudMessagingSenderId: senderId,
    androidFirebaseMessagingFallbackServiceEnabled: true,
    androidFirebaseMessagingFallbackServiceClasspath: NEXT_SERVICE,
    androidNotificationSmallIcon: '@drawable/notification_icon',
  });
  return apiKey ? withSettings : withoutService(withSettings);
};
