const { copyFileSync } = require('node:fs');
const { join } = require('node:path');
const {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withDangerousMod,
  withMainApplication,
} = require('expo/config-plugins');

const SERVICE = '.KeepAliveService';
const PURPOSE = 'Watches for new orders and rings for the staff of a restaurant while another app is in front.';

/**
 * Configuration changes that React Native handles itself, in addition to those of the template. For all others, Android
 * recreates the activity, which the app would mistake for being closed.
 */
const CHANGES = ['density', 'fontScale', 'layoutDirection', 'locale', 'mcc', 'mnc', 'navigation', 'touchscreen'];

const withSource = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const folder = join(project.modRequest.platformProjectRoot, 'app/src/main/java/food/tarv/partner');
      copyFileSync(join(__dirname, 'KeepAliveService.java'), join(folder, 'KeepAliveService.java'));
      return project;
    },
  ]);

const withModule = (config) =>
  withMainApplication(config, (project) => {
    project.modResults.contents = CodeGenerator.mergeContents({
      src: project.modResults.contents,
      tag: 'keepAlive',
      newSrc: '          add(KeepAliveService.Package())',
      anchor: /PackageList\(this\)\.packages\.apply/,
      offset: 1,
      comment: '//',
    }).contents;
    return project;
  });

const withManifest = (config) =>
  withAndroidManifest(config, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    const others = (application.service ?? []).filter(({ $ }) => $['android:name'] !== SERVICE);
    application.service = [
      ...others,
      {
        $: {
          'android:name': SERVICE,
          'android:exported': 'false',
          'android:foregroundServiceType': 'specialUse',
        },
        property: [{ $: { 'android:name': 'android.app.PROPERTY_SPECIAL_USE_FGS_SUBTYPE', 'android:value': PURPOSE } }],
      },
    ];
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    $['android:configChanges'] = [...new Set([...$['android:configChanges'].split('|'), ...CHANGES])].join('|');
    return project;
  });

/** Adds the service that runs while staff are signed in. */
module.exports = (config) => {
  const permitted = AndroidConfig.Permissions.withPermissions(config, [
    'android.permission.FOREGROUND_SERVICE',
    'android.permission.FOREGROUND_SERVICE_SPECIAL_USE',
    'android.permission.WAKE_LOCK',
  ]);
  return withManifest(withModule(withSource(permitted)));
};
