/*
 * Follows a locale from the store or the device to the text on screen, with the disk, the device's
 * language tag and the platform's client replaced. The rendering tests create their own service,
 * draw inside its provider, and choose a language within `act`, so that React has drawn the change
 * before the check. Loaded tables are cached by module, not by service, so they outlive a single
 * test.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { logger } from '@/foundation/logger';
import { allTranslations } from '@/locales/allTranslations';
import { keyValueStore } from '@/platform/keyValueStore/index.fake';
import { localization } from '@/platform/localization';
import { TranslationsService } from './TranslationsService';
import { useIntl } from './useIntl';

/**
 * Has to equal the key that the service builds from `config.appName`; under another key, the
 * stored choice wouldn't be found.
 */
const LOCALE_KEY = 'TarvDeliveryProvider.languageLocale';

/**
 * Shows the locale beside the text, because missing texts fall back to English: "cs-CZ: Yes" would
 * mean that the switch worked without its table.
 */
const Greeting = () => {
  const { locale, formatMessage } = useIntl();
  return <Text>{`${locale}: ${formatMessage({ id: $tk.global.actions.yes })}`}</Text>;
};

const renderGreeting = (service: TranslationsService) => {
  const RemoteIntlProvider = service.getRemoteIntlProvider();
  return render(
    <RemoteIntlProvider>
      <Greeting />
    </RemoteIntlProvider>,
  );
};

/**
 * Never answers, so whatever a test shows with it comes from the built-in texts alone.
 */
const pendingForEver = { translationNoAuth: { getTranslations: () => new Promise<never>(() => {}) } };

beforeEach(() => {
  keyValueStore.items.clear();
  jest.spyOn(logger, 'error').mockImplementation();
});

afterEach(() => {
  keyValueStore.failure = undefined;
  // Assigned directly instead of spied on, so `restoreAllMocks` wouldn't reset it.
  localization.getLanguageTag = () => 'en-US';
  jest.restoreAllMocks();
});

it.each([
  ['the stored locale', () => keyValueStore.items.set(LOCALE_KEY, 'et-EE'), 'et-EE'],
  ["the device's when none is stored", () => {}, 'lv-LV'],
  ["the device's for an empty text", () => keyValueStore.items.set(LOCALE_KEY, ''), 'lv-LV'],
  [
    "the device's when the store fails",
    () => {
      // `getAppLocale` has no catch, so this case relies on `getStorageItem` giving an empty
      // result when the store fails.
      keyValueStore.failure = new Error('No disk');
    },
    'lv-LV',
  ],
])('starts with %s', async (_case, prepare, expected) => {
  localization.getLanguageTag = () => 'lv-LV';
  prepare();
  expect(await new TranslationsService().getAppLocale()).toBe(expected);
});

// Has to run before the other tests that apply cs-CZ. Once its table is in the module's cache, the
// loader isn't called again, and the failure below would have no effect.
it('starts without the texts of a language if they take long, and shows them when they arrive', async () => {
  jest.useFakeTimers();
  jest.spyOn(allTranslations, 'cs-CZ').mockRejectedValueOnce(new Error('offline'));
  keyValueStore.items.set(LOCALE_KEY, 'cs-CZ');
  const service = new TranslationsService();
  renderGreeting(service);
  const start = service.init(pendingForEver);
  // Exactly the service's time limit: the timer wins the race and ends `init`, while the loading
  // goes on.
  await act(() => jest.advanceTimersByTimeAsync(2000));
  await start;
  expect(screen.getByText('en-US: Yes')).toBeTruthy();
  // Leaves time for the retry. The late table is still shown, because cs-CZ is still the wanted
  // locale.
  await act(() => jest.advanceTimersByTimeAsync(3000));
  jest.useRealTimers();
  expect(await screen.findByText('cs-CZ: Ano')).toBeTruthy();
});

it('shows texts before the start and switches without waiting for the platform', async () => {
  const service = new TranslationsService();
  renderGreeting(service);
  expect(screen.getByText('en-US: Yes')).toBeTruthy();
  keyValueStore.items.set(LOCALE_KEY, 'cs-CZ');
  await act(() => service.init(pendingForEver));
  expect(screen.getByText('cs-CZ: Ano')).toBeTruthy();
});

it('shows the language that was chosen last', async () => {
  const service = new TranslationsService();
  renderGreeting(service);
  // The Czech call has to wait for its table, while English needs none. When the table comes, the
  // wanted locale is already en-US, so `setLocale` returns without showing Czech.
  await act(() => Promise.all([service.setAppLocale('cs-CZ'), service.setAppLocale('en-US')]));
  expect(screen.getByText('en-US: Yes')).toBeTruthy();
});

it("requests the platform's texts once for each language, and shows them when they arrive", async () => {
  // Two of these texts must be dropped: the built-in "Yes" has no `b` tag for callers to render,
  // and "{broken" can't be parsed. So English keeps its own text, and only "Jah!" gets through.
  const getTranslations = jest.fn(async ({ locale }: { locale: string }) => ({
    translations: { 'global.actions.yes': locale === 'et-EE' ? 'Jah!' : '<b>Yes</b>', 'global.actions.no': '{broken' },
  }));
  const service = new TranslationsService();
  renderGreeting(service);
  await act(() => service.init({ translationNoAuth: { getTranslations } }));
  expect(screen.getByText('en-US: Yes')).toBeTruthy();
  await act(() => service.setAppLocale('et-EE'));
  // The second choice of the same language finds an entry for et-EE and sends no request, hence
  // two calls below and not three.
  await act(() => service.setAppLocale('et-EE'));
  expect(screen.getByText('et-EE: Jah!')).toBeTruthy();
  expect(getTranslations.mock.calls).toEqual([
    [{ scope: 'provider', locale: 'en-US' }],
    [{ scope: 'provider', locale: 'et-EE' }],
  ]);
});

it('uses remote texts with known tags, and ignores empty ones', async () => {
  const { disputeInfo } = $tk.screens.OrderHistory.deductionsSection;
  // The source text has an `em` tag, so the first text is accepted. The empty one is valid too,
  // but `||` in the formatter passes over it to the Czech table.
  const translations = { [disputeInfo]: 'See the <em>portal</em>', 'global.actions.yes': '' };
  const service = new TranslationsService();
  const Info = () => {
    const { formatMessage } = useIntl();
    return <Text>{[formatMessage({ id: disputeInfo }, { em: (chunks) => `*${chunks}*` }), ' ']}</Text>;
  };
  const RemoteIntlProvider = service.getRemoteIntlProvider();
  render(
    <RemoteIntlProvider>
      <Info />
      <Greeting />
    </RemoteIntlProvider>,
  );
  await act(() => service.init({ translationNoAuth: { getTranslations: async () => ({ translations }) } }));
  await act(() => service.setAppLocale('cs-CZ'));
  expect(screen.getByText(/See the [*]portal[*]/)).toBeTruthy();
  expect(screen.getByText('cs-CZ: Ano')).toBeTruthy();
});

it('requests the texts again when the language is chosen after a failure', async () => {
  const getTranslations = jest.fn().mockRejectedValueOnce(new Error('offline'));
  getTranslations.mockResolvedValue({ translations: { 'global.actions.yes': 'Yep' } });
  const service = new TranslationsService();
  renderGreeting(service);
  await act(() => service.init({ translationNoAuth: { getTranslations } }));
  // The failed request removed the entry for en-US, so choosing the same language again is enough
  // to repeat it.
  await act(() => service.setAppLocale('en-US'));
  expect(screen.getByText('en-US: Yep')).toBeTruthy();
});

it('keeps the current language when the chosen one is invalid', async () => {
  const service = new TranslationsService();
  renderGreeting(service);
  // The tag is stored first. Then `Intl.getCanonicalLocales` throws before the wanted locale
  // changes, and the service logs the error instead of rejecting.
  await act(() => service.setAppLocale('no such tag'));
  expect(screen.getByText('en-US: Yes')).toBeTruthy();
  expect(keyValueStore.items.get(LOCALE_KEY)).toBe('no such tag');
  expect(logger.error).toHaveBeenCalledWith('Failed to set locale', expect.any(RangeError));
});
