import type { Page } from 'playwright-core';

/** As much of a component in React's tree as is read here. */
interface Fiber {
  tag: number;
  flags: number;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
}

/**
 * Runs in the page, before React does. React tells developer tools about each of its updates, in what is shipped too; they
 * find the components that rendered in this way. Nothing is counted, and nothing slowed down, before `startCounting`.
 */
export const installRenderCounter = () => {
  const DID_WORK = 1;
  const COMPONENTS = [0, 1, 11, 14, 15];
  let count: number | undefined;

  const countBelow = (parent: Fiber): number => {
    let found = 0;
    // Where React kept the children, it left all that is below alone.
    for (let fiber = parent.alternate?.child === parent.child ? null : parent.child; fiber; fiber = fiber.sibling) {
      found += Number(COMPONENTS.includes(fiber.tag) && (fiber.flags & DID_WORK) > 0) + countBelow(fiber);
    }
    return found;
  };

  Object.assign(window, {
    startCounting: () => {
      count = 0;
    },
    endCounting: () => count,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberUnmount() {},
      onCommitFiberRoot(_renderer: number, root: { current: Fiber }) {
        if (count !== undefined) count += countBelow(root.current);
      },
    },
  });
};

/** How many components rendered while something was done to the page. */
export const countRenders = async (page: Page, act: () => Promise<unknown>) => {
  await page.evaluate('startCounting()');
  await act();
  return page.evaluate<number>('endCounting()');
};
