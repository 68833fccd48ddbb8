import { IntlMessageFormat } from 'intl-messageformat';
import { getLocalizedDayName } from '@/foundation/time/formatting';
import { allTranslations } from './allTranslations';
import { sourceTranslation } from './sourceTranslation';
import { tableFacts } from './testing/tableFacts';

const textsOf = (table: object, path = ''): [id: string, text: string][] =>
  Object.entries(table).flatMap(([name, value]) => {
    if (typeof value === 'string') return [[path + name, value]];
    return 'context' in value ? [[path + name, value.text]] : textsOf(value, `${path}${name}.`);
  });

const source = textsOf(sourceTranslation);
const english = new Map(source);

/** The names of a text's placeholders. Throws for a text that isn't a valid ICU message. */
const findPlaceholders = (text: string) => {
  const asked = new Set<string>();
  const answer = (_: object, name: string) => {
    if (name === 'em') return (chunks: string[]) => chunks.join('');
    asked.add(name);
    return 1;
  };
  new IntlMessageFormat(text, 'en-US').format(new Proxy({}, { has: () => true, get: answer }));
  return [...asked].sort();
};

test('every English text is a valid message', () => {
  expect(() => source.map(([, text]) => findPlaceholders(text))).not.toThrow();
});

/** Texts that are English in all languages, because the platform has no translations for them yet. */
const ENGLISH_ONLY = [
  'errors.MenuManagement.updateAvailabilityFailed',
  'errors.StateTransition.incidentErrorOnAcceptModalTitle',
  'errors.StateTransition.incidentErrorOnAcceptModalContentV2',
  'receipt.scheduled',
  'receipt.service_receipt',
  'components.ProviderStatusTopBar.airAlertCountdownLabel',
  'screens.AppPermissions.fullScreenIntent',
  'screens.AppPermissions.overlay',
  'screens.IncmingOrderAlert.unacceptedOrders',
  'screens.IncmingOrderAlert.unacceptedScheduledOrders',
  'screens.IncmingOrderAlert.thisOrderWillBeRejectedIn',
  'screens.IncmingOrderAlert.nextOrderWillBeRejectedIn',
  'screens.IncmingOrderAlert.viewOrders',
  'screens.AirAlertModal.title',
  'screens.AirAlertModal.subtitle',
  'screens.Help.showPhoneNumber',
  'screens.NotificationSettingsScreen.noData',
  'screens.NotificationSettingsScreen.shouldEnableOrderDeductionNotificationsToggle',
];

/** The parts of a text that must not change: callers join texts at their edges, and show line breaks as they are. */
const describeForm = (id: string, text: string) => ({
  edges: [text.match(/^\s*/)?.[0], text.match(/\s*$/)?.[0]],
  // The Swedish text has these two sentences on one line.
  lines: id === 'screens.About.lastVersion' ? 0 : text.split('\n').length,
  tags: text.match(/<[^>]*>/g),
  brand: id !== 'receipt.takeaway.tarvPayment' && /tarv/i.test(text),
});

const listBranches = (text = '') =>
  [...text.matchAll(/(?<=[,}]\s*)(zero|one|two|few|many|other)(?=\s*\{)/g)].map(([branch]) => branch).join(' ');

describe.each(Object.entries(allTranslations))('%s', (locale, fetchTable) => {
  const facts = tableFacts[locale];
  let texts: [id: string, text: string][] = [];
  beforeAll(async () => {
    texts = textsOf(await fetchTable());
  });

  it('has every text, in the order of the source', () => {
    expect(texts.map(([id]) => id)).toEqual(source.map(([id]) => id).filter((id) => !ENGLISH_ONLY.includes(id)));
  });

  it('has the same placeholders as in English', () => {
    const listValues = (text = '') => findPlaceholders(text).join();
    expect(texts.filter(([id, text]) => listValues(text) !== listValues(english.get(id)))).toEqual([]);
  });

  it('keeps the spaces at its edges, lines, tags and the brand name', () => {
    const naming = facts?.namesPlatform?.trim().split(/\s+/) ?? [];
    const expectForm = (id: string) => {
      const form = describeForm(id, english.get(id) ?? '');
      return [id, { ...form, brand: form.brand || naming.includes(id) }];
    };
    expect(texts.map(([id, text]) => [id, describeForm(id, text)])).toEqual(texts.map(([id]) => expectForm(id)));
  });

  it('has no apostrophes that escape other characters, and no double spaces', () => {
    expect(texts.filter(([, text]) => /'[{}<#']| {2}/.test(text))).toEqual([]);
  });

  it('has the plural forms of its language', () => {
    const {
      'components.OutOfStockReminder.numberOfOutOfStockItems': items,
      'screens.Sound.longerStartPrepSoundToggle': seconds,
    } = Object.fromEntries(texts);
    expect([listBranches(items), listBranches(seconds)]).toEqual(facts?.plurals);
  });

  it('uses existing weekday names where "until" needs a special text', () => {
    const until = Object.fromEntries(texts)['components.providerStatusBar.timeToActiveTime'] ?? '';
    const reworded = [...until.matchAll(/(?<=(?:select,|\}) )(\S+) \{/g)].map(([, day]) => day);
    const week = Array.from({ length: 7 }, (_, day) => getLocalizedDayName(day * 86_400, locale));
    expect(reworded.filter((day) => day !== 'other' && !week.includes(day ?? ''))).toEqual([]);
  });

  it('is translated, except for texts that are the same in English', () => {
    const alike = facts?.likeEnglish.trim().split(/\s+/) ?? [];
    const mayBeAlike = (id: string) => alike.some((path) => `${id}.`.startsWith(`${path}.`));
    expect(texts.filter(([id, text]) => (text === english.get(id)) !== mayBeAlike(id))).toEqual([]);
  });
});
