import { BOTH_SIZES, type OpenApp, openApp } from './support/openApp';
import { signIn } from './support/signIn';

const ids = 'components.AvailabilityStatus';
const pill = `${ids}.view`;
const groupIds = 'components.DarkKitchen.AvailabilityStatus';

/** Shows only two and a half rows of the list. */
const LOW = { width: 390, height: 400 };

const press = async ({ page }: OpenApp, ...testIds: string[]) => {
  for (const id of testIds) await page.getByTestId(id).click();
};
const readRequests = ({ sandbox }: OpenApp, operation: 'setBusy' | 'startWorking2' | 'setInactive2') =>
  sandbox.operator.readLog({ operation }).map(({ request }) => request);

test.each(BOTH_SIZES)('in %s one restaurant goes busy, offline for a reason, and back online', async (_, viewport) => {
  const app = await openApp(viewport);
  const { page, sandbox, errors } = app;
  const { username, provider_ids } = sandbox.operator.addAccount();
  const [provider_id] = provider_ids;
  const waitForPill = (text: RegExp) => page.getByTestId(pill).filter({ hasText: text }).waitFor();
  const chooseBusy = () => press(app, pill, `${ids}.dialog.busy`, `${ids}.scheduleTimeValues.button.15`);
  await signIn(app, username);

  sandbox.operator.addFault({ operation: 'setBusy', times: 1, code: 9002 });
  await chooseBusy();
  await page.getByRole('alertdialog', { name: 'Failed to update provider availability state' }).waitFor();
  await page.keyboard.press('Enter');
  await chooseBusy();
  await waitForPill(/Busy.*until \d\d:\d\d/);
  const busyFor15 = { provider_id, provider_status_transition_to_active_after_seconds: 900 };
  expect(readRequests(app, 'setBusy')).toEqual([busyFor15, busyFor15]);

  await press(app, pill, `${ids}.dialog.inactive`, `${ids}.scheduleTimeValues.button.indefinitely`);
  await press(app, 'Staff shortage', `${ids}.offlineReasonsModal.goOfflineBtn`);
  await page.getByRole('button', { name: 'Not accepting new orders' }).click();
  expect(readRequests(app, 'setInactive2')).toMatchObject([{ provider_app_inactive_reason: 'Staff shortage' }]);

  await press(app, `${ids}.dialog.active`, `${ids}.dialog.changeStatus`);
  await waitForPill(/Online/);
  expect(readRequests(app, 'startWorking2')).toEqual([{ provider_id }]);
  expect(errors).toEqual([]);
});

test('a group account sees an incident, and its list scrolls back to the kitchen whose availability was changed', async () => {
  const app = await openApp(LOW);
  const { page, sandbox, errors } = app;
  sandbox.operator.setIncident({ status: 'partial_outage' });
  const { username } = sandbox.operator.addAccount({ kind: 'group' });
  await signIn(app, username);
  await page.getByTestId('v2.home').getByText('Orders may arrive late').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();

  await press(app, `${groupIds}.view`);
  const lastRow = page.getByTestId(/dialog\.provider\.@\d+$/).last();
  await lastRow.click();
  await press(app, `${ids}.dialog.busy`, `${ids}.scheduleTimeValues.button.60`);
  await lastRow.getByText('Busy').waitFor();
  // The list scrolls there after it was rendered.
  const row = await lastRow.elementHandle();
  await page.waitForFunction((element) => (element?.getBoundingClientRect().bottom ?? 0) <= window.innerHeight, row);
  expect(errors).toEqual([]);
});
