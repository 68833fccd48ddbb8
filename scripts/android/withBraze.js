const { readFileSync } = require('node:fs');
const { default: withBraze } = require('@braze/expo-plugin');
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const { Manifest } = AndroidConfig;

// Firebase hands each push to one service only: to this one, rather than to that of Expo.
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
 * Customer messages register for pushes by themselves, and pass on those that aren't theirs. Without a key they wait for one that
 * never comes, and must not take any.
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
