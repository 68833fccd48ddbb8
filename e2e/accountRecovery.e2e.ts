import type { Page } from 'playwright-core';
import { BOTH_SIZES, LANDSCAPE, openApp } from './support/openApp';
import { stopClock } from './support/tapQuickly';

const PIN = '123456';
const PASSWORD = 'Hot-Soup-And-7';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const orders = (page: Page) => page.getByTestId('v2.home');

/** Opens the login screen for an account whose password is forgotten. */
const start = async (viewport = LANDSCAPE) => {
  const app = await openApp(viewport, { prepare: (page) => page.clock.install() });
  const { username } = app.sandbox.operator.addAccount();
  await button(app.page, "Don't know the password").waitFor();
  return { ...app, username, email: `${username}@example.org` };
};

describe.each(BOTH_SIZES)('in %s', (_, viewport) => {
  test('by touch: after a wrong PIN, a PIN that was not sent and a weak password, staff still get to their orders', async () => {
    const { page, sandbox, username, email, errors } = await start(viewport);
    /** Lets some time pass, as typing does, so that the next tap isn't taken for a double tap. */
    const write = async (name: string, text: string) => {
      await field(page, name).fill(text);
      await page.clock.runFor(1000);
    };
    const see = (text: string) => page.getByText(text, { exact: true }).waitFor();
    await button(page, "Don't know the password").tap();
    await write('Email', 'nobody');
    await button(page, 'Send PIN').tap();
    await see('Please provide a valid email address');
    await write('Email', email);
    await button(page, 'Send PIN').tap();

    await see(email);
    // Each number of a countdown shows for one second only.
    await stopClock(page);
    await page.clock.runFor(300);
    await page.keyboard.type('654321');
    await page.clock.runFor(100);
    await see('Incorrect PIN');
    await see('Try again in 16');
    sandbox.operator.addFault({ operation: 'generatePin', times: 1, http_status: 503 });
    await page.clock.runFor(31_000);
    await button(page, 'Send code again').tap();
    await see('Couldn’t send you the PIN, please try again');
    await page.clock.runFor(1000);
    await button(page, 'Send code again').tap();
    await see('Resending available in 31');
    await page.clock.resume();
    expect(sandbox.operator.readOverview().mails.map((mail) => mail.email)).toEqual([email, email]);
    await page.getByTestId('screens.AccountRecoveryPinVerification.codeInput').locator('..').tap();
    await page.keyboard.type(PIN);
    await page.clock.runFor(100);

    await write('New password', 'hot soup');
    await button(page, 'Confirm').tap();
    await see('Password must have at least 11 characters');
    await see('Please confirm the password');
    await write('New password', PASSWORD);
    await write('Confirm password', PASSWORD);
    await button(page, 'Confirm').tap();

    await see('Your new credentials');
    await page.getByText(username, { exact: true }).waitFor();
    await page.getByText(PASSWORD, { exact: true }).waitFor();
    // Staff need a moment to write them down. A tap within that time would count as a double tap.
    await page.clock.runFor(1000);
    await button(page, 'OK').tap();
    await page.getByText(PASSWORD).waitFor({ state: 'detached' });
    await orders(page).waitFor();
    expect(errors).toEqual([]);
  });

  test('by keyboard: a PIN works after a reload; if the sign-in fails, the login screen has the new login', async () => {
    const { page, sandbox, username, email, errors } = await start(viewport);
    /** Presses Tab until the control has the focus. */
    const tabTo = async (control: ReturnType<typeof field>) => {
      await control.waitFor();
      const hasFocus = () => control.evaluate((element) => element === document.activeElement);
      for (let tabs = 0; tabs < 10 && !(await hasFocus()); tabs++) await page.keyboard.press('Tab');
      expect(await hasFocus()).toBe(true);
    };
    const press = async (name: string) => {
      await tabTo(button(page, name));
      await page.keyboard.press('Enter');
    };
    await press("Don't know the password");
    await tabTo(field(page, 'Email'));
    await page.keyboard.type(email);
    await page.keyboard.press('Enter');
    await page.getByText('A PIN code was sent to').waitFor();

    await page.reload();
    await press("Don't know the password");
    await press('I already have a PIN');
    await page.getByText('Enter the PIN code sent to your email').waitFor();
    await page.clock.runFor(300);
    await page.keyboard.type(PIN);
    await page.keyboard.press('Enter');

    await tabTo(field(page, 'New password'));
    await page.keyboard.type(PASSWORD);
    await page.keyboard.press('Enter');
    await page.keyboard.type(PASSWORD);
    sandbox.operator.addFault({ operation: 'deliveryAuthenticate', times: 1, http_status: 503 });
    await page.keyboard.press('Enter');

    await page.getByText('Unable to log in.').waitFor();
    expect(await field(page, 'Login').inputValue()).toBe(username);
    expect(await field(page, 'Password').inputValue()).toBe(PASSWORD);
    await press('Log in');
    await orders(page).waitFor();
    expect(errors).toEqual([]);
  });
});
