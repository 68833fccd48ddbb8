import type { Page } from 'playwright-core';
import { LANDSCAPE, PORTRAIT } from './support/openApp';
import { type Kitchen, openKitchen, pressByKeyboard, waitUntilStill } from './support/openKitchen';
import { findMiddle, tapQuickly } from './support/tapQuickly';

const DAY = 24 * 60 * 60;

const pressByTouch =
  ({ find }: Kitchen) =>
  async (...control: Parameters<Kitchen['find']>) => {
    await waitUntilStill(find(...control));
    await find(...control).tap();
  };

/** Waits for the next change, and for a menu that contains it. An earlier request for the menu may still be pending. */
const waitForChangedMenu = (page: Page) => {
  let isChanged = false;
  return page.waitForResponse((response) => {
    isChanged ||= response.url().includes('/updateMenuItemAvailability');
    return isChanged && response.url().includes('/getMenu?');
  });
};

test.each([
  ['landscape, by touch', LANDSCAPE, pressByTouch],
  ['landscape, by keyboard', LANDSCAPE, pressByKeyboard],
  ['portrait, by touch', PORTRAIT, pressByTouch],
  ['portrait, by keyboard', PORTRAIT, pressByKeyboard],
])(
  'in %s, staff find a dish, mark it as sold out and as available again, and are reminded of a hidden option',
  async (_, size, by) => {
    const kitchen = await openKitchen(size);
    const { page, find, fastForward, errors } = kitchen;
    const press = by(kitchen);
    /** Chooses the availability of the open item, and waits until the menu was fetched again. */
    const choose = async (status: string) => {
      await Promise.all([waitForChangedMenu(page), press(status, 'radio')]);
      await page.getByTestId('components.OverlaySpinner.view').first().waitFor({ state: 'detached' });
    };
    const searchFor = async (text: string) => {
      await press('Search menu');
      await page.keyboard.type(text);
    };

    await press('Menu');
    await press('Menu');
    await searchFor('lasa');
    await press('Lasagne');
    await choose('Sold out today');
    await press('Back');
    await press('Sold out and hidden');
    await press('Lasagne');
    await choose('Available');
    expect(await find('Lasagne').count()).toBe(0);

    await searchFor('margh');
    await press('Margherita');
    await press('Olives');
    await choose('Hidden');
    // Not exactly a day, because the app corrects its clock by whole seconds.
    await fastForward(DAY + 60);
    await page.getByText('Hidden: 1').waitFor();
    await press('Skip');
    await page.getByText('Hidden: 1').waitFor({ state: 'detached' });
    expect(errors).toEqual([]);
  },
);

describe('a dish that was sold out for a day', () => {
  /** Leaves the menu open. */
  const sellOut = async ({ page, press, find }: Kitchen) => {
    await press('Menu');
    await press('Menu');
    await press('Search menu');
    await page.keyboard.type('lasa');
    await press('Lasagne');
    await Promise.all([waitForChangedMenu(page), press('Sold out today', 'radio')]);
    await press('Back');
    await find('Sold out and hidden').waitFor();
  };

  test('is available the next morning, even if the menu stayed open', async () => {
    const kitchen = await openKitchen();
    await sellOut(kitchen);
    await kitchen.press('Sold out and hidden');
    await kitchen.find('Lasagne').waitFor();
    await kitchen.fastForward(DAY);
    await kitchen.find('Lasagne').waitFor({ state: 'detached' });
  });

  test('causes only one request for the menu when this is opened the next morning', async () => {
    const kitchen = await openKitchen();
    const { page, press, fastForward, sandbox } = kitchen;
    const countFetches = () => sandbox.operator.readLog({ operation: 'getMenu' }).length;
    await sellOut(kitchen);
    await press('Back');
    await page.getByTestId('v2.home').waitFor();
    await fastForward(DAY);
    const before = countFetches();
    await press('Menu');
    await press('Menu');
    await kitchen.find('Search menu').waitFor();
    await page.waitForTimeout(500);
    expect(countFetches() - before).toBe(1);
  });
});

test('in portrait, the second of two quick taps does not close the sheet that the first one opened', async () => {
  const { page, press, find } = await openKitchen(PORTRAIT);
  await press('Menu');
  await press('Menu');
  await page.getByText('Pasta').click();
  const dish = await findMiddle(find('Lasagne'));
  // The pause is long enough for a sheet to open, and to close.
  await tapQuickly(page, () => [dish, dish], 500);
  expect(await find('Hidden', 'radio').count()).toBe(1);
});

test('a search keeps its text when the menu fails to load', async () => {
  const { page, press, find, sandbox } = await openKitchen(PORTRAIT);
  await press('Menu');
  await press('Menu');
  await press('Search menu');
  await page.keyboard.type('lasa');
  await press('Lasagne');
  sandbox.operator.addFault({ operation: 'getMenu', times: 1, http_status: 503 });
  await press('Hidden', 'radio');
  await press('Retry');
  await find('Lasagne').waitFor();
  expect(await page.getByTestId('components.SearchFilter.searchInput').inputValue()).toBe('lasa');
});
