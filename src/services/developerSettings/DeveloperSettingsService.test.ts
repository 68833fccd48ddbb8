import { DeveloperSettingsService } from './DeveloperSettingsService';
import { HOST } from './types';

const KEY = '@developer-settings/state';

/** Answers the sooner the later it is asked, so that calls which do not wait for each other would overtake. */
const createStorage = (saved?: string) => {
  const texts = new Map(saved === undefined ? [] : [[KEY, saved]]);
  let delay = 100;
  const slowly = async <Answer>(act: () => Answer) => {
    delay -= 5;
    await new Promise((resolve) => setTimeout(resolve, delay));
    return act();
  };
  return {
    texts,
    getItem: (key: string) => slowly(() => texts.get(key) ?? null),
    setItem: (key: string, text: string) => slowly(() => texts.set(key, text)),
    removeItem: (key: string) => slowly(() => texts.delete(key)),
  };
};

const settle = () => jest.advanceTimersByTimeAsync(2000);

const start = async (saved?: string) => {
  const storage = createStorage(saved);
  const settings = new DeveloperSettingsService(storage, HOST.prelive);
  const events: string[] = [];
  settings.subscribe((type) => events.push(type));
  await settle();
  return { settings, events, getSaved: () => storage.texts.get(KEY) };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the last of several quick changes decides what is stored', async () => {
  const { settings, getSaved } = await start();
  settings.setIsEnabledState(true);
  settings.setIsEnabledState(false);
  settings.setIsEnabledState(true);
  settings.setHost(HOST.live);
  await settle();
  expect(JSON.parse(getSaved() ?? '')).toMatchObject({ isEnabled: true, host: 'live' });

  settings.resetChanges();
  await settle();
  expect(getSaved()).toBeUndefined();
  expect([settings.getIsEnabledState(), settings.getHost()]).toEqual([false, '']);
});

test('requests keep to the last complete address while another is typed, and after a restart', async () => {
  const { settings, getSaved } = await start();
  settings.setIsEnabledState(true);
  settings.setCustomBaseUrl('https://mine.example');
  expect(settings.getCustomBaseUrl()).toBe('');
  settings.takeOverCustomBaseUrl();
  settings.setCustomBaseUrl('https://mine.ex');
  expect(settings.getCustomBaseUrl()).toBe('https://mine.example');
  await settle();

  const { settings: next } = await start(getSaved());
  expect(next.getTypedCustomBaseUrl()).toBe('https://mine.ex');
  expect(next.getCustomBaseUrl()).toBe('https://mine.example');
  next.applyChanges();
  expect(next.getCustomBaseUrl()).toBe('https://mine.ex');
});

test.each(['', 'mine.example', 'https://', 'ftp://mine.example', 'javascript:alert(1)'])(
  'no request goes to "%s"',
  async (typed) => {
    const { settings } = await start('{"isEnabled":true,"customBaseUrl":"https://mine.example"}');
    settings.setCustomBaseUrl(typed);
    settings.takeOverCustomBaseUrl();
    settings.applyChanges();
    expect(settings.getCustomBaseUrl()).toBe('https://mine.example');
  },
);

test.each([
  ['nothing stored', undefined, 'success', 'prelive', ''],
  ['a text that is no JSON', '{"host":', 'failure', 'prelive', ''],
  ['a value that is no record', '[1]', 'success', 'prelive', ''],
  ['fields of a wrong kind', '{"host":"test","flags":null,"customBaseUrl":1}', 'success', 'test', ''],
  ['the record of an earlier version', '{"host":"custom","customBaseUrl":"u"}', 'success', 'custom', 'u'],
])('starts from %s', async (_, saved, state, host, url) => {
  const { settings, events } = await start(saved);
  expect(settings.getInitializationState()).toBe(state);
  expect(events[0]).toBe(state === 'success' ? 'ready' : 'error');
  expect([settings.getHost(), settings.getCustomBaseUrl(), settings.getFlags()]).toEqual([host, url, {}]);
});

test('a key of a grouped flag is set in a copy, and unknown fields survive', async () => {
  const { settings, getSaved } = await start('{"isEnabled":true,"flags":{"sentry_config":{"a":1}},"later":7}');
  const before = settings.getFlags();
  settings.setFlagValue('sentry_config.sample_rate', 1);
  await settle();
  expect(before).toEqual({ sentry_config: { a: 1 } });
  expect(JSON.parse(getSaved() ?? '')).toMatchObject({ flags: { sentry_config: { a: 1, sample_rate: 1 } }, later: 7 });
});
