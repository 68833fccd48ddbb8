import { AndroidProject } from './makeProject';

const ADDRESS = { API_URL_SUFFIX: 'api.tarv.example' };

test('the native project declares what the app asks for, and brings the sound of the order alarm', () => {
  const project = new AndroidProject('whole');
  expect(project.generate({ ...ADDRESS, BUGSNAG_API_KEY: 'key-of-bugsnag' })).toBe('');

  const manifest = project.readMain('AndroidManifest.xml');
  const declared = [...manifest.matchAll(/<uses-permission android:name="android\.permission\.(\w+)"\/>/g)];
  expect(declared.map(([, name]) => name)).toEqual(
    expect.arrayContaining(['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION', 'BLUETOOTH_CONNECT', 'BLUETOOTH_SCAN']),
  );
  expect(manifest).toContain('android:allowBackup="false"');
  expect(manifest).toContain('android:value="key-of-bugsnag"');
  expect(project.readMain('java/food/tarv/partner/MainApplication.kt')).toContain('Bugsnag.start(this)');

  expect(project.list('res/raw')).toEqual(['incoming_order_jingle.wav']);
  expect(project.list('res/drawable')).toContain('splashscreen_logo.xml');
  expect(project.list('res/drawable-hdpi')).toEqual([]);
}, 60_000);

test('the app reads where the platform is', () => {
  const { extra } = new AndroidProject('address').readAppConfig(ADDRESS);
  expect(extra.clientEnv.android).toEqual({ API_URL_SCHEME: 'https', API_URL_SUFFIX: 'api.tarv.example' });
}, 60_000);

test('no build begins without the address of the platform, or with updates that nothing vouches for', () => {
  const plain = new AndroidProject('homeless');
  expect(plain.generate({})).toContain('API_URL_SUFFIX is missing');
  expect(plain.readAppConfig({}).complaint).toContain('API_URL_SUFFIX is missing');
  const unsigned = new AndroidProject('unsigned', { updates: { url: 'https://updates.tarv.example' } });
  expect(unsigned.generate(ADDRESS)).toContain('no codeSigningCertificate');
}, 60_000);
