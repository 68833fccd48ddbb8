import type { OpenApp } from './openApp';

/** Signs in at the login screen. The passwords of the sandbox's accounts are their names. */
export const signIn = async ({ page }: OpenApp, username = 'restaurant') => {
  await page.getByTestId('screens.Login.username').fill(username);
  await page.getByTestId('screens.Login.password').fill(username);
  await page.getByTestId('screens.Login.continueButton').click();
};
