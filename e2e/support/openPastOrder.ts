import type { Page } from 'playwright-core';

interface Destination {
  orderId: number;
  providerId: number;
}

/** Asks the app for a past order as a notice about it does, by the action that both use. */
export const openPastOrder = (page: Page, payload: Destination) =>
  page.evaluate((wanted) => {
    // biome-ignore lint/suspicious/noExplicitAny: React's own tree has no types; the store hangs in it.
    const root: any = document.getElementById('root');
    const open = [root[Object.keys(root).find((name) => name.startsWith('__reactContainer$')) ?? '']];
    while (open.length > 0) {
      const part = open.pop();
      const dispatch = part?.memoizedProps?.store?.dispatch;
      const type = '@orderHistory/NAVIGATE_TO_HISTORIC_ORDER_DETAILS_REQUEST';
      if (dispatch) return void dispatch({ type, payload: wanted });
      if (part) open.push(part.sibling, part.child);
    }
    throw new Error('The app has no store');
  }, payload);
