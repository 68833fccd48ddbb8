import type { Page } from 'playwright-core';

/** Does in the app what no control on the screen leads to at this moment. */
export const dispatchInApp = (page: Page, action: { type: string; payload: object }) =>
  page.evaluate((wanted) => {
    // biome-ignore lint/suspicious/noExplicitAny: React's own tree has no types; the store hangs in it.
    const root: any = document.getElementById('root');
    const open = [root[Object.keys(root).find((name) => name.startsWith('__reactContainer$')) ?? '']];
    while (open.length > 0) {
      const part = open.pop();
      const dispatch = part?.memoizedProps?.store?.dispatch;
      if (dispatch) return void dispatch(wanted);
      if (part) open.push(part.sibling, part.child);
    }
    throw new Error('The app has no store');
  }, action);
