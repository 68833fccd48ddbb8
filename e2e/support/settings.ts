/*
 * Opens and leaves pages of the app's settings by their test ids. openSettings starts from the
 * orders, and leaveSettings needs the name of the page that is open, because in portrait it first
 * clicks that page's own back button.
 */
import { type OpenApp, PORTRAIT } from './openApp';

const pages = {
  printer: 'navigation.printerBackBtn',
  profile: 'navigation.profileBackBtn',
  language: 'navigation.languageBackBtn',
  sound: 'navigation.soundBackBtn',
  orders: 'navigation.orderSettingsBackBtn',
  about: '',
  developerSettings: '',
};
type SettingsPage = keyof typeof pages;

export const openSettings = async ({ page }: OpenApp, name: SettingsPage) => {
  // The order matters: each click brings up the control that the next one needs.
  for (const testId of ['v2.menuButton', 'screens.Settings.title', `screens.SettingsScreen.list.${name}`]) {
    await page.getByTestId(testId).click();
  }
};

/** Returns to the orders. */
export const leaveSettings = async ({ page }: OpenApp, name: SettingsPage) => {
  // In portrait, a page of the settings covers the list of pages.
  if (page.viewportSize()?.width === PORTRAIT.width) await page.getByTestId(pages[name]).click();
  await page.getByTestId('navigation.menuBackBtn').click();
};
