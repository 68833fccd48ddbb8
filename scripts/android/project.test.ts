import { bringServiceBack, hasCompiler } from './compileService';
import { AndroidProject } from './makeProject';

const ADDRESS = { API_URL_SUFFIX: 'api.tarv.example' };

test('the native project declares what the app asks for, and brings its pictures and the sound of the order alarm', () => {
  const project = new AndroidProject('whole');
  expect(project.generate({ ...ADDRESS, BUGSNAG_API_KEY: 'key-of-bugsnag' })).toBe('');

  const manifest = project.readMain('AndroidManifest.xml');
  const declared = [...manifest.matchAll(/<uses-permission android:name="android\.permission\.(\w+)"\/>/g)];
  expect(declared.map(([, name]) => name)).toEqual(
    expect.arrayContaining([
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'BLUETOOTH_CONNECT',
      'BLUETOOTH_SCAN',
      'FOREGROUND_SERVICE',
      'FOREGROUND_SERVICE_SPECIAL_USE',
      'WAKE_LOCK',
    ]),
  );
  expect(manifest).toContain('android:allowBackup="false"');
  expect(manifest).toMatch(/android:configChanges="keyboard\|[^"]*\|fontScale\|[^"]*"/);
  expect(manifest).toContain('android:value="key-of-bugsnag"');
  expect(project.readMain('java/food/tarv/partner/MainApplication.kt')).toContain('Bugsnag.start(this)');

  const [service] = manifest.match(/<service android:name="\.KeepAliveService"[\s\S]*?<\/service>/) ?? [];
  expect(service).toContain('android:foregroundServiceType="specialUse"');
  expect(service).toContain('android.app.PROPERTY_SPECIAL_USE_FGS_SUBTYPE');

  expect(project.list('java/food/tarv/partner')).toContain('KeepAliveService.java');
  expect(project.readMain('java/food/tarv/partner/MainApplication.kt')).toContain('add(KeepAliveService.Package())');

  expect(project.list('res/raw')).toEqual(['incoming_order_jingle.wav']);
  expect(project.list('res/drawable')).toContain('splashscreen_logo.xml');
  // And not the template's pictures.
  expect(project.list('res/drawable-hdpi')).toEqual(['notification_icon.png']);
  expect(project.readMain('res/mipmap-anydpi-v26/ic_launcher.xml')).toContain('@color/iconBackground');
}, 60_000);

test('the app reads where the platform is', () => {
  const { extra } = new AndroidProject('address').readAppConfig(ADDRESS);
  expect(extra.clientEnv.android).toEqual({ API_URL_SCHEME: 'https', API_URL_SUFFIX: 'api.tarv.example' });
}, 60_000);

test('no build begins without the address of the platform, or with updates that nothing vouches for or that fit no build', () => {
  const plain = new AndroidProject('homeless');
  expect(plain.generate({})).toContain('API_URL_SUFFIX is missing');
  expect(plain.readAppConfig({}).complaint).toContain('API_URL_SUFFIX is missing');
  const updates = { url: 'https://updates.tarv.example' };
  expect(new AndroidProject('unsigned', { updates }).generate(ADDRESS)).toContain('no codeSigningCertificate');
  const signed = { ...updates, codeSigningCertificate: './certificate.pem' };
  expect(new AndroidProject('unversioned', { updates: signed }).generate(ADDRESS)).toContain('no runtimeVersion');
}, 60_000);

(hasCompiler() ? test : test.skip)(
  'brought back by Android, the service shows its notice, runs its task and stays',
  () => {
    expect(bringServiceBack()).toBe('notice 3456\ntask ProviderAppForegroundService\n1\n');
  },
  60_000,
);
