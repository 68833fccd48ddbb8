/*
 * Opens the app in both sizes without touching it, and expects the spinner to appear and then go
 * without uncaught errors.
 */
import { LANDSCAPE, openApp, PORTRAIT } from './support/openApp';

test.each([
  ['landscape', LANDSCAPE],
  ['portrait', PORTRAIT],
])('the app starts by itself in %s, and comes up once the platform answers', async (_, viewport) => {
  const { page, errors } = await openApp(viewport);
  await page.getByTestId('rootSpinner').waitFor();
  await page.getByTestId('rootSpinner').waitFor({ state: 'detached' });
  expect(errors).toEqual([]);
});
