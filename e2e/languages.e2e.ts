import type { Page } from 'playwright-core';
import { allTranslations } from '../src/locales/allTranslations';
import type { LocaleTable } from '../src/locales/LocaleTable';
import { dispatchInApp } from './support/dispatchInApp';
import { BOTH_SIZES, openApp, PORTRAIT } from './support/openApp';
import { openKitchen } from './support/openKitchen';
import { signIn } from './support/signIn';

const MINUTE = 60;
const SMALL_PHONE = { width: 360, height: 640 };

/** Finds texts that are cut off by their element or by the edge of the screen. */
const findCutTexts = (page: Page) =>
  page.evaluate(() => {
    const isCut = (text: Element) => {
      const { left, right } = text.getBoundingClientRect();
      const isOnScreen = right > 0 && left < innerWidth;
      return text.scrollWidth > text.clientWidth + 1 || (isOnScreen && (left < 0 || right > innerWidth));
    };
    // React Native for Web gives this attribute to every `Text`.
    return [...document.querySelectorAll('[dir=auto]')].filter(isCut).map((text) => text.textContent);
  });

/** Simulates the largest font size of the device's settings. */
const enlargeLetters = (page: Page) =>
  page.addInitScript(() => {
    const { insertRule } = CSSStyleSheet.prototype;
    CSSStyleSheet.prototype.insertRule = function (rule, index) {
      const larger = rule.replace(/(font-size|line-height):([\d.]+)px/g, (_, name, size) => `${name}:${1.5 * size}px`);
      return insertRule.call(this, larger, index);
    };
  });

/** Switches through all languages. Each is checked once the given text of it shows. */
const checkLanguages = async (page: Page, getText: (table: LocaleTable) => string | undefined) => {
  for (const [appLocale, fetchTable] of Object.entries(allTranslations)) {
    await dispatchInApp(page, { type: '@locales/SET_APP_LOCALE_START', payload: { appLocale } });
    const text = getText(await fetchTable()) ?? '';
    await page.getByText(text, { exact: true }).first().waitFor();
    expect([appLocale, await findCutTexts(page)]).toEqual([appLocale, []]);
  }
};

test.each(BOTH_SIZES)('in %s an order and the order list fit on the screen in every language', async (_, size) => {
  const { page, press, fastForward, placeOrder, sandbox, providerIds, errors } = await openKitchen(size);
  const [provider_id = 0] = providerIds;
  sandbox.operator.setAvailability({ provider_id, status: 'busy', seconds: 30 * MINUTE });
  await fastForward(MINUTE);
  placeOrder({ delivery_type: 'takeaway', payment: 'cash', has_alcohol: true });
  await press('New Orders');
  await checkLanguages(page, ({ screens }) => screens?.ParallelFlow?.IncomingOrders?.moveToNextStateButton);
  const back = page.getByTestId('navigation.orderBackBtn');
  if (await back.isVisible()) await back.click();
  await checkLanguages(page, ({ components }) => components?.providerStatusBar?.busyTitle);
  expect(errors).toEqual([]);
});

test('on a phone with large letters, the number of an order, its amounts and its cooking times can be read', async () => {
  const { page, press, find, placeOrder } = await openKitchen(SMALL_PHONE);
  await enlargeLetters(page);
  await page.reload();
  const { reference } = placeOrder();
  await press('1 Unaccepted order');
  await dispatchInApp(page, { type: '@locales/SET_APP_LOCALE_START', payload: { appLocale: 'uk-UA' } });
  const caption = `Замовлення ${reference}`;
  await page.getByText(caption).waitFor();
  expect(await findCutTexts(page)).not.toContain(caption);
  const total = page.getByTestId('components.OrderCard.PriceBreakdown.total.value');
  const { x = 0, width = 0 } = (await total.boundingBox()) ?? {};
  expect(x + width).toBeLessThanOrEqual(SMALL_PHONE.width);

  await page.getByTestId('components.OrderCard.ActionButtonsContainer.otherBtn').click();
  const button = find('15', 'radio');
  const middles = [button, button.getByText('15')].map(async (element) => {
    const { y = 0, height = 0 } = (await element.boundingBox()) ?? {};
    return Math.round(y + height / 2);
  });
  const [middle, textMiddle] = await Promise.all(middles);
  expect(textMiddle).toBe(middle);
});

/** The months of each locale as they stand in a date. */
const listMonths = (locales: string[]) =>
  locales.flatMap((locale) => {
    const dates = new Intl.DateTimeFormat(locale, { day: 'numeric', month: 'long' });
    const months = Array.from({ length: 12 }, (_, month) => dates.formatToParts(new Date(2026, month)));
    return months.map((parts) => `${locale} ${parts.find(({ type }) => type === 'month')?.value}`);
  });

test('a browser can name the months in every language', async () => {
  const { page } = await openApp();
  await page.getByRole('textbox').first().waitFor();
  const locales = Object.keys(allTranslations);
  expect(await page.evaluate(listMonths, locales)).toEqual(listMonths(locales));
});

test('the app stays in the language of a browser that names it without a country, and is not translated by the browser', async () => {
  const prepare = async (page: Page) => {
    await page.addInitScript(() => Object.defineProperty(navigator, 'language', { value: 'el' }));
  };
  const app = await openApp(PORTRAIT, { prepare });
  await signIn(app);
  await app.page.getByText('Δεν έχετε ενεργές παραγγελίες').waitFor();
  expect(await app.page.locator('html').getAttribute('translate')).toBe('no');
});
