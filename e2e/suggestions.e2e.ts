/*
 * Has the platform suggest a change of status, and checks that the answer staff give in the app
 * gets back to it. Each triggered action has an id, which the app sends along with the new status
 * and with the answer. The tests read these requests from the platform's log. One test accepts and
 * declines, the other lets an order interrupt the suggestion.
 */
import { BOTH_SIZES, type OpenApp } from './support/openApp';
import { openKitchen } from './support/openKitchen';

const MINUTE = 60;
const suggestion = 'components.GranularTrigger.modal';
const durations = 'components.AvailabilityStatus.scheduledAvailabilityModal';

/**
 * Returns all answers in the order of the log. Comparing the whole list also reveals an answer
 * that was sent twice.
 */
const readAnswers = ({ sandbox }: OpenApp) =>
  sandbox.operator.readLog({ operation: 'notifyTriggeredActionResponse' }).map(({ request }) => request);

test.each(BOTH_SIZES)('in %s staff accept a suggestion to go busy, and decline another one', async (_, viewport) => {
  const kitchen = await openKitchen(viewport);
  const { page, press, sandbox, errors } = kitchen;
  const [provider_id = 0] = kitchen.providerIds;
  const suggest = () => sandbox.operator.triggerAction({ provider_id, type: 'STATUS_SUGGESTION' }).action_id;

  const accepted = suggest();
  // Only the first attempt fails, so the second one below gets through without clearFaults.
  sandbox.operator.addFault({ operation: 'setBusy', times: 1, code: 9002 });
  await press('Activate');
  await press('For 15 min');
  await page.getByRole('alertdialog', { name: 'Failed to update provider availability state' }).waitFor();
  // Closes the error by keyboard. The suggestion must still be there afterwards, to be activated
  // again.
  await page.keyboard.press('Enter');
  await press('Activate');
  await press('For 30 min');
  await page.getByTestId('components.AvailabilityStatus.view').filter({ hasText: 'Busy' }).waitFor();
  // 30 minutes are 30 × 60 = 1800 seconds. The action's id ties the busy status to the suggestion.
  const change = {
    provider_id,
    provider_status_transition_to_active_after_seconds: 1800,
    triggered_action_id: accepted,
  };
  // Takes the last request, because the attempt for 15 minutes came before it.
  expect(sandbox.operator.readLog({ operation: 'setBusy' }).at(-1)?.request).toEqual(change);

  await page.reload();
  const declined = suggest();
  await press('Not now');
  await page.getByTestId(suggestion).waitFor({ state: 'detached' });
  // A message is only acknowledged: it must not add a third answer to the list below.
  sandbox.operator.triggerAction({ provider_id, type: 'MESSAGE' });
  await press('OK, got it');
  expect(readAnswers(kitchen)).toEqual([
    { provider_id, action_id: accepted, action_taken: 'accepted' },
    { provider_id, action_id: declined, action_taken: 'declined' },
  ]);
  expect(errors).toEqual([]);
});

test.each(BOTH_SIZES)(
  'in %s a suggestion is shown again after staff have dealt with a new order',
  async (_, viewport) => {
    const kitchen = await openKitchen(viewport);
    const { page, press, fastForward, placeOrder, errors } = kitchen;
    const [provider_id = 0] = kitchen.providerIds;
    kitchen.sandbox.operator.triggerAction({ provider_id, type: 'STATUS_SUGGESTION' });
    await press('Activate');
    await page.getByTestId(durations).waitFor();
    await fastForward(MINUTE);
    // The order arrives while the durations are open, so the suggestion is interrupted before
    // staff have answered it.
    const order = placeOrder();
    await page.getByTestId('screens.IncomingOrderModal').tap();
    await press('Accept and start preparing');
    await kitchen.waitForState(order, 'preparing');
    // The log is read right after this, so the answer must have reached the platform by then.
    await Promise.all([page.waitForResponse(/notifyTriggeredActionResponse/), press('Not now')]);
    expect(readAnswers(kitchen)).toMatchObject([{ action_taken: 'declined' }]);
    expect(errors).toEqual([]);
  },
);
