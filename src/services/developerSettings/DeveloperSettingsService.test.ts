import { DeveloperSettingsService } from './DeveloperSettingsService';
import { HOST } from './types';

const KEY = '@developer-settings/state';

/** Each call is faster than the one before, so that calls which don't wait for each other finish in the wrong order. */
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

test('edits are stored when they are applied, and take effect at the next start', async () => {
  const { settings, getSaved } = await start();
  const before = settings.getStateInUse();
  settings.setIsEnabledState(true);
  settings.setHost(HOST.custom);
  settings.setCustomBaseUrl('https://mine.example');
  await settle();
  expect(getSaved()).toBeUndefined();
  settings.applyChanges();
  await settle();
  expect(settings.getStateInUse()).toBe(before);

  const { settings: next, getSaved: getNextSaved } = await start(getSaved());
  const applied = { isEnabled: true, host: 'custom', customBaseUrl: 'https://mine.example' };
  expect(next.getStateInUse()).toMatchObject(applied);
  next.resetChanges();
  await settle();
  expect(getNextSaved()).toBeUndefined();
  expect(next.getStateInUse()).toMatchObject(applied);
});

test('the state that was applied last is stored', async () => {
  const { settings, getSaved } = await start();
  for (const isEnabled of [true, false, true]) {
    settings.setIsEnabledState(isEnabled);
    settings.applyChanges();
  }
  await settle();
  expect(JSON.parse(getSaved() ?? '')).toMatchObject({ isEnabled: true });
});

test.each([
  ['nothing stored', undefined, 'success', 'prelive', ''],
  ['a text that is not JSON', '{"host":', 'failure', 'prelive', ''],
  ['a value that is not an object', '[1]', 'success', 'prelive', ''],
  ['fields of a wrong type', '{"host":"test","flags":null,"customBaseUrl":1}', 'success', 'test', ''],
  ['a complete record', '{"host":"custom","customBaseUrl":"u","flags":{}}', 'success', 'custom', 'u'],
])('starts from %s', async (_, saved, state, host, url) => {
  const { settings, events, getSaved } = await start(saved);
  expect(settings.getInitializationState()).toBe(state);
  expect(getSaved()).toBe(state === 'success' ? saved : undefined);
  expect(events[0]).toBe(state === 'success' ? 'ready' : 'error');
  expect([settings.getHost(), settings.getCustomBaseUrl(), settings.getFlags()]).toEqual([host, url, {}]);
});

test('setting a key of a grouped flag changes a copy, and keeps unknown fields', async () => {
  const { settings, getSaved } = await start('{"isEnabled":true,"flags":{"sentry_config":{"a":1}},"later":7}');
  const before = settings.getFlags();
  settings.setFlagValue('sentry_config.sample_rate', 1);
  settings.applyChanges();
  await settle();
  expect(before).toEqual({ sentry_config: { a: 1 } });
  expect(JSON.parse(getSaved() ?? '')).toMatchObject({ flags: { sentry_config: { a: 1, sample_rate: 1 } }, later: 7 });
});
