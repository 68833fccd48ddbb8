import type { Page } from 'playwright-core';

/** Dispatches an action in the app's store, for steps that the screen offers no control for. */
export const dispatchInApp = (page: Page, action: { type: string; payload: object }) =>
  page.evaluate((wanted) => {
    // biome-ignore lint/suspicious/noExplicitAny: React's internal tree, which contains the store, has no types.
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
