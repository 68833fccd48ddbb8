import type { Kitchen } from './openKitchen';

const MOST_TABS = 30;

/** Presses a control as somebody does who has no mouse and no finger: the focus walks there. */
export const pressByKeyboard =
  ({ find, page }: Pick<Kitchen, 'find' | 'page'>) =>
  async (...control: Parameters<Kitchen['find']>) => {
    const target = find(...control);
    await target.waitFor();
    const hasFocus = () => target.evaluate((element) => element === document.activeElement);
    for (let tabs = 0; tabs < MOST_TABS && !(await hasFocus()); tabs++) await page.keyboard.press('Tab');
    expect(await hasFocus()).toBe(true);
    await page.keyboard.press('Enter');
  };
