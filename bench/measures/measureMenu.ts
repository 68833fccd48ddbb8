import type { Page } from 'playwright-core';
import type { ApiMenuDish, ApiMenuItemAvailability } from '../../src/api/contract/records/menu';
import type { Bench } from '../Bench';
import type { Figure } from '../Figure';
import { type Kitchen, openBlankPage, openKitchen } from '../Kitchen';
import { median } from '../median';
import { FRAME_AIM, measureEffort } from '../page/measureEffort';

const RUNS = 7;
const QUIET_MS = 1000;
/** The texts in the search field, with a pause after each letter, so that the app searches for each of them. */
const TYPED = ['s', 'so', 'sou', 'soup'];
const PAUSE_MS = 500;

/** A restaurant's connection, in bytes per second. Without a limit, the whole menu would arrive at once. */
const CONNECTION = { offline: false, latency: 20, downloadThroughput: 2_500_000, uploadThroughput: 1_000_000 };

/** The longest frames, in milliseconds. */
interface Frames {
  opening: number;
  searching: number;
}

const CATEGORIES = 40;
const DISHES = 50;
const OPTIONS = 5;

const WORDS = ['Salad', 'Soup', 'Noodles', 'Burger', 'Curry', 'Dumplings', 'Wrap', 'Pizza', 'Risotto', 'Taco'];

const inStock: ApiMenuItemAvailability = { status: 'in_stock', scheduled_status_changes: [] };

const times = <Made>(count: number, make: (index: number) => Made) =>
  Array.from({ length: count }, (_, index) => make(index));

/** 2,000 dishes with 10,000 options. */
const makeLargeMenu = () => {
  let id = 0;
  const entity = (kind: string) => {
    id += 1;
    return { id, stable_id: `s-${id}`, name: { value: `${WORDS[id % WORDS.length]} ${kind} ${id}`, locale: 'en-US' } };
  };
  const makeDish = (): ApiMenuDish => ({
    ...entity('dish'),
    type: 'dish',
    availability: inStock,
    option_groups: [
      {
        ...entity('choice'),
        options: times(OPTIONS, () => ({ ...entity('extra'), type: 'option', availability: inStock })),
      },
    ],
  });
  const makeCategory = () => ({ ...entity('corner'), dishes: times(DISHES, makeDish) });
  return { categories: times(CATEGORIES, makeCategory) };
};

const typeSlowly = async (page: Page, type: (text: string) => Promise<unknown>) => {
  for (const text of TYPED) {
    await type(text);
    await page.waitForTimeout(PAUSE_MS);
  }
};

const useApp = async ({ page }: Kitchen): Promise<Frames> => {
  const press = (testId: string) => page.getByTestId(testId).last().click();
  await press('v2.menuButton');
  await page.waitForTimeout(QUIET_MS);
  const opening = await measureEffort(page, async () => {
    await press('screens.Menu.title');
    await page.getByTestId('screens.MenuManagement.view').waitFor();
    await page.waitForTimeout(QUIET_MS);
  });
  await press('navigation.searchBtn');
  const searching = await measureEffort(page, () => typeSlowly(page, (text) => page.keyboard.type(text.slice(-1))));
  await press('navigation.searchBackBtn');
  await press('navigation.menuBackBtn');
  return { opening: opening.longestFrame, searching: searching.longestFrame };
};

/** Runs in a blank page: parses the same menu, and shows as many dishes as plain text as fit on the screen. */
const showAsText = (menuText: string) => {
  const { categories }: ReturnType<typeof makeLargeMenu> = JSON.parse(menuText);
  const names = categories.flatMap(({ dishes }) => dishes).map(({ name }) => name.value);
  const show = (text: string) => {
    const found = names.filter((name) => name.toLowerCase().includes(text));
    document.body.replaceChildren(...found.slice(0, 13).flatMap((name) => [name, document.createElement('br')]));
  };
  Object.assign(window, { show });
  show('');
};

const useBlankPage = async (page: Page, menuText: string): Promise<Frames> => {
  const opening = await measureEffort(page, () => page.evaluate(showAsText, menuText));
  const searching = await measureEffort(page, () => typeSlowly(page, (text) => page.evaluate(`show('${text}')`)));
  return { opening: opening.longestFrame, searching: searching.longestFrame };
};

const repeat = async (use: () => Promise<Frames>): Promise<Frames> => {
  const runs: Frames[] = [];
  for (let run = 0; run < RUNS; run += 1) runs.push(await use());
  return {
    opening: median(runs.map(({ opening }) => opening)),
    searching: median(runs.map(({ searching }) => searching)),
  };
};

export const measureMenu = async (bench: Bench): Promise<Figure[]> => {
  const menu = makeLargeMenu();
  const kitchen = await openKitchen(bench);
  kitchen.sandbox.operator.addFault({ operation: 'getMenu', code: 0, data: menu });
  const session = await kitchen.page.context().newCDPSession(kitchen.page);
  await session.send('Network.emulateNetworkConditions', CONNECTION);
  const app = await repeat(() => useApp(kitchen));
  const blank = await openBlankPage(kitchen);
  const baseline = await repeat(() => useBlankPage(blank, JSON.stringify(menu)));
  await kitchen.close();

  const toFigure = (name: string, what: keyof Frames): Figure => ({
    name: `${name} a menu of 2,000 dishes: longest frame`,
    unit: 'ms',
    app: app[what],
    baseline: baseline[what],
    baselineIs: 'the same menu as bare lines in a blank page',
    aim: FRAME_AIM,
  });
  return [toFigure('opening', 'opening'), toFigure('searching', 'searching')];
};
