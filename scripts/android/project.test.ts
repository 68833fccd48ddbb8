import { existsSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { expo } from '../../app.json';
import type { BuildEnvironment } from '../../src/platform/buildEnvironment/contract';
import { AndroidProject } from './makeProject';
import { compile, hasCompiler, runProgram } from './runJava';

const ADDRESS = { API_URL_SUFFIX: 'api.tarv.example' };

test('the native project contains the permissions, services, icons and the sound of the order alarm', () => {
  const project = new AndroidProject('full');
  expect(project.generate({ ...ADDRESS, BUGSNAG_API_KEY: 'key-of-bugsnag' })).toBe('');

  const manifest = project.readMain('AndroidManifest.xml');
  expect(project.listPermissions()).toEqual([
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    'ACCESS_NETWORK_STATE',
    'ACCESS_WIFI_STATE',
    // Up to Android 11, these two are needed instead of the next two.
    'BLUETOOTH',
    'BLUETOOTH_ADMIN',
    'BLUETOOTH_CONNECT',
    'BLUETOOTH_SCAN',
    'FOREGROUND_SERVICE',
    'FOREGROUND_SERVICE_SPECIAL_USE',
    'INTERNET',
    'MODIFY_AUDIO_SETTINGS',
    'POST_NOTIFICATIONS',
    'RECEIVE_BOOT_COMPLETED',
    'REQUEST_IGNORE_BATTERY_OPTIMIZATIONS',
    'SYSTEM_ALERT_WINDOW',
    'VIBRATE',
    'WAKE_LOCK',
  ]);
  expect(manifest).toMatch(/BLUETOOTH_SCAN" android:usesPermissionFlags="neverForLocation"/);
  expect(manifest).toContain('android:allowBackup="false"');
  expect(manifest).not.toContain('usesCleartextTraffic');
  // Otherwise a link on any website could open the app as a tapped notification does, with a page of its own.
  expect(manifest).not.toMatch(/<application[\s\S]*BROWSABLE/);
  expect(project.readMain('../../../gradle.properties')).toContain('MaxMetaspaceSize=1536m');
  // Without Braze, pushes go directly from Firebase to Expo.
  expect(manifest).toMatch(/BrazeFirebaseMessagingService" tools:node="remove"/);
  expect(manifest).toMatch(/android:configChanges="keyboard\|[^"]*\|fontScale\|[^"]*"/);
  expect(manifest).toContain('android:value="key-of-bugsnag"');
  expect(project.readMain('java/food/tarv/partner/MainApplication.kt')).toContain('Bugsnag.start(this)');

  const [service] = manifest.match(/<service android:name="\.KeepAliveService"[\s\S]*?<\/service>/) ?? [];
  expect(service).toContain('android:foregroundServiceType="specialUse"');
  expect(service).toContain('android.app.PROPERTY_SPECIAL_USE_FGS_SUBTYPE');
  const [starter] = manifest.match(/<receiver android:name="\.KeepAliveService\$Starter"[\s\S]*?<\/receiver>/) ?? [];
  expect(starter).toContain('android:enabled="false"');
  expect(starter).toContain('android.intent.action.BOOT_COMPLETED');
  expect(starter).toContain('android.intent.action.MY_PACKAGE_REPLACED');

  expect(project.list('java/food/tarv/partner')).toContain('AppPackage.java');
  expect(project.readMain('java/food/tarv/partner/MainApplication.kt')).toContain('add(AppPackage())');

  expect(project.list('res/raw')).toEqual(['incoming_order_jingle.wav']);
  expect(project.list('res/drawable')).toContain('splashscreen_logo.xml');
  // The template's own images are gone.
  expect(project.list('res/drawable-hdpi')).toEqual(['notification_icon.png']);
  expect(project.readMain('res/mipmap-anydpi-v26/ic_launcher.xml')).toContain('@color/iconBackground');
  // Otherwise Android's own dialogs are dark on a tablet in dark mode.
  expect(project.readMain('res/values/strings.xml')).toMatch(/"expo_system_ui_user_interface_style"[^>]*>light</);
}, 60_000);

test('with Braze, it receives the pushes first and passes on the others; plain http is allowed if the platform needs it', () => {
  const googleServicesFile = resolve('.cache/google-services.json');
  writeFileSync(googleServicesFile, JSON.stringify({ project_info: { project_number: '1234' } }));
  const project = new AndroidProject('messages', { android: { ...expo.android, googleServicesFile } });
  expect(project.generate({ ...ADDRESS, API_URL_SCHEME: 'http', BRAZE_API_KEY: 'key-of-braze' })).toBe('');

  const manifest = project.readMain('AndroidManifest.xml');
  expect(manifest).not.toContain('BrazeFirebaseMessagingService');
  expect(manifest).toContain('android:usesCleartextTraffic="true"');
  const settings = project.readMain('res/values/braze.xml');
  const read = (name: string) => new RegExp(`name="com_braze_${name}">(.*?)<`).exec(settings)?.[1];
  expect(read('firebase_cloud_messaging_registration_enabled')).toBe('true');
  expect(read('firebase_cloud_messaging_sender_id')).toBe('1234');
  expect(read('fallback_firebase_cloud_messaging_service_enabled')).toBe('true');
  const next = read('fallback_firebase_cloud_messaging_service_classpath') ?? '';
  const sources = 'node_modules/expo-notifications/android/src/main/java';
  expect(existsSync(join(sources, `${next.replaceAll('.', '/')}.kt`))).toBe(true);
}, 60_000);

test("the app's configuration contains the address of the platform", () => {
  const { extra } = new AndroidProject('address').readAppConfig(ADDRESS);
  expect(extra.clientEnv.android).toEqual({ API_URL_SCHEME: 'https', API_URL_SUFFIX: 'api.tarv.example' });
}, 60_000);

test("the app's configuration contains every setting of the build", () => {
  const settings: Required<BuildEnvironment> = {
    API_URL_SCHEME: 'http',
    API_URL_SUFFIX: 'api.tarv.example',
    API_LIVE_URL: 'https://live.example',
    API_PRELIVE_URL: 'https://prelive.example',
    WEBSITE_URL: 'https://food.example',
    PARTNER_PORTAL_URL: 'https://partners.example',
    SUPPORT_HOST: 'support.example',
    BRAZE_API_KEY: 'key-of-braze',
    BRAZE_ENDPOINT: 'braze.example',
    BUGSNAG_API_KEY: 'key-of-bugsnag',
    CODE_BUNDLE_IDENTIFIER: 'bundle-7',
    SENTRY_SAAS_DSN: 'https://sentry.example/1',
    IS_E2E: true,
    APP_STAGE: 'test',
    DISABLE_YELLOW_BOX_WARNINGS: false,
  };
  const texts = Object.fromEntries(Object.entries(settings).map(([name, value]) => [name, String(value)]));
  expect(new AndroidProject('settings').readAppConfig(texts).extra.clientEnv.android).toEqual(settings);
}, 60_000);

test('builds without the address of the platform, and updates without a certificate or runtime version, are refused', () => {
  const plain = new AndroidProject('addressless');
  expect(plain.generate({})).toContain('API_URL_SUFFIX is missing');
  expect(plain.readAppConfig({}).complaint).toContain('API_URL_SUFFIX is missing');
  expect(plain.publish({})).toContain('API_URL_SUFFIX is missing');
  const updates = { url: 'https://updates.tarv.example' };
  expect(new AndroidProject('unsigned', { updates }).generate(ADDRESS)).toContain('no codeSigningCertificate');
  const signed = { ...updates, codeSigningCertificate: './certificate.pem' };
  expect(new AndroidProject('unversioned', { updates: signed }).generate(ADDRESS)).toContain('no runtimeVersion');
}, 60_000);

(hasCompiler() ? test : test.skip)(
  'the service restarts its task, a dark screen turns on for an alert, and timers go on without frames',
  () => {
    expect(compile()).toBe('');
    const task = 'ProviderAppForegroundService isAfterNativeError=false';
    const taskAfterError = task.replace('false', 'true');
    expect(runProgram('RunService')).toEqual([
      ...['starter 1', 'started after a restart'],
      ...['ongoing notification 3456', task, 'started with 1'],
      ...['ready:', task],
      ...['ongoing notification 3456', 'running:', 'task 1 ended', 'task 3 ended'],
      ...['reloaded:', task],
      ...['unloaded:', 'paused'],
      ...['still unloaded in the background:', 'screen closed', taskAfterError],
      'unloaded:',
      ...['still unloaded in front:', 'screen opened', taskAfterError],
      ...['starter 2', 'starter 1', 'starter 1'],
      ...['refused twice:', task],
    ]);
    expect(runProgram('RunAlert')).toEqual(['still dark:', 'PIN requested', 'turned on:']);
    // Each callback runs once, although both the frame and the timer come.
    expect(runProgram('RunFrames')).toEqual(['connect within 5 SECONDS', 'ping every 20 SECONDS', 'timer', 'frame']);
  },
  60_000,
);
