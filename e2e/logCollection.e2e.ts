import type { Page, Response } from 'playwright-core';
import { BOTH_SIZES } from './support/openApp';
import { type Kitchen, openKitchen } from './support/openKitchen';

/** Opens the sandbox's operator page in a second tab, with this kitchen selected. */
const openOperatorPage = async ({ page, sandbox, providerIds }: Kitchen) => {
  const operator = await page.context().newPage();
  await operator.goto(`${sandbox.url}/sandbox`);
  await operator.locator('#provider').selectOption(String(providerIds[0]));
  return operator;
};

const requestLogs = (operator: Page) =>
  operator.getByRole('button', { name: 'Ask this account’s tablet for its logs' }).click();

/** Opens each file of the newest report on the operator's page, and returns their texts. */
const readReport = async (operator: Page) => {
  const report = operator.locator('#reports > li').first();
  await report.locator('summary').click();
  const texts: string[] = [];
  for (const link of await report.getByRole('link').all()) {
    const [file] = await Promise.all([operator.waitForEvent('popup'), link.click()]);
    texts.push((await file.locator('pre').textContent()) ?? '');
    await file.close();
  }
  return texts.join('\n');
};

/** The SDK also sends other things than reports. */
const isRefusedReport = (response: Response) =>
  response.status() === 413 && response.request().postDataBuffer()?.includes('"type":"feedback"') === true;

test.each(BOTH_SIZES)('in %s the operator can request the logs, which contain no secrets', async (_, viewport) => {
  const kitchen = await openKitchen(viewport);
  const { page, sandbox, errors } = kitchen;
  const authorized = await page.waitForRequest((request) => 'authorization' in request.headers());
  const [, token = ''] = (await authorized.headerValue('authorization'))?.split(' ') ?? [];
  const operator = await openOperatorPage(kitchen);

  // The first report is refused. The logs of the second one mention that.
  sandbox.operator.addReportFault({ backend: 'sentry', http_status: 413 });
  await requestLogs(operator);
  await page.waitForResponse(isRefusedReport);
  sandbox.operator.clearReportFaults();
  await requestLogs(operator);
  await operator.locator('#reports summary', { hasText: 'Merchant App logs for user' }).waitFor();

  const text = await readReport(operator);
  expect(text).toContain('Sentry did not take the report (status 413)');
  expect(text).toContain('"credentials": "<retracted>"');
  expect(text).toContain('"appVersion": "1.0.0"');
  expect(token.length).toBeGreaterThan(50);
  expect(text).not.toContain(token);
  expect(errors).toEqual([]);
});
