/*
 * Takes staff through the support chat, once from the menu and once from the help of an order. The
 * chat runs in an iframe, which the page's own locators don't look into, so the steps inside it go
 * through frameLocator. Its replies repeat the typed name or the order's id, which shows that
 * these have reached it. Both tests end where staff left off.
 */
import { BOTH_SIZES } from './support/openApp';
import { openKitchen } from './support/openKitchen';

test.each(BOTH_SIZES)(
  'in %s a kitchen of a group writes to support, gets an answer and returns to its orders',
  async (_, viewport) => {
    const { errors, page, press, providerIds, sandbox } = await openKitchen(viewport, 'group');
    // Takes the group's second restaurant, so that the choice in the list matters.
    const [, provider_id = 0] = providerIds;
    sandbox.operator.setUnreadSupportCases({ provider_id, count: 2 });
    const support = page.getByTestId('screens.Support.support');
    // The frame is looked up at each use, so this can be made before the chat is open.
    const chat = page.frameLocator('iframe');

    await page.getByTestId('v2.menuButton').click();
    await page.getByTestId('screens.Support.title').click();
    await page.getByTestId(`components.DarkKitchen.ProviderList.list.@${provider_id}`).click();
    await chat.getByRole('button', { name: 'The printer' }).click();
    await chat.getByText('Hello! Who is there?').waitFor();
    await chat.getByRole('textbox').fill('Mari');
    await chat.getByRole('button', { name: 'Send' }).click();
    await chat.getByText('Thank you, Mari. Please look whether the printer has paper').waitFor();
    // From within a conversation, this goes back to the chat's first page and doesn't leave
    // support.
    await page.getByTestId('navigation.helpBackBtn').click();
    await chat.getByRole('heading', { name: 'How can we help?' }).waitFor();
    await chat.getByRole('link', { name: 'End chat' }).click();
    // Ending the chat has to close the support screen without a further press.
    await support.waitFor({ state: 'detached' });
    expect(sandbox.operator.readLog({ operation: 'logoutAllOtherSessions' }).length).toBeGreaterThan(0);
    await press('Back');
    await page.getByTestId('v2.home').waitFor();
    expect(errors).toEqual([]);
  },
);

test.each(BOTH_SIZES)('in %s staff write to support about an order, and return to its help', async (_, viewport) => {
  const { errors, find, fastForward, page, press, placeOrder } = await openKitchen(viewport);
  const chat = page.frameLocator('iframe');
  await fastForward(60);
  const order = placeOrder();
  await press('New Orders');
  await press('Accept and start preparing');
  await page.getByTestId('screens.OrderManagement.OrderListRow').click();
  await press('Get help');
  await press('Contact support');
  // The chat names the order by its id, not by the short reference that staff see.
  await chat.getByRole('heading', { name: `What is wrong with order ${order.order_id}?` }).waitFor();
  await chat.getByRole('button', { name: 'The courier is late' }).click();
  await chat.getByRole('textbox').fill('Mari');
  await chat.getByRole('button', { name: 'Send' }).click();
  await chat.getByText(`I have called the courier of order ${order.order_id}`).waitFor();
  // Closing the chat must lead back to the order's help, where its button can be pressed again.
  await press('Close');
  await find('Contact support').waitFor();
  expect(errors).toEqual([]);
});
