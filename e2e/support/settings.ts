import { type OpenApp, PORTRAIT } from './openApp';

const pages = {
  printer: { entry: 'screens.SettingsScreen.list.printer', back: 'navigation.printerBackBtn' },
  profile: { entry: 'screens.SettingsScreen.list.profile', back: 'navigation.profileBackBtn' },
  language: { entry: 'screens.SettingsScreen.list.language', back: 'navigation.languageBackBtn' },
};
type SettingsPage = keyof typeof pages;

export const openSettings = async ({ page }: OpenApp, name: SettingsPage) => {
  for (const testId of ['v2.menuButton', 'screens.Settings.title', pages[name].entry]) {
    await page.getByTestId(testId).click();
  }
};

/** Back to the orders. */
export const leaveSettings = async ({ page }: OpenApp, name: SettingsPage) => {
  // In portrait, each page covers the list of them.
  if (page.viewportSize()?.width === PORTRAIT.width) await page.getByTestId(pages[name].back).click();
  await page.getByTestId('navigation.menuBackBtn').click();
};
