import type { OrderWish } from '../../../sandbox/content/orderWish';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { createFinger } from './createFinger';
import { createDisk, openTablet, type Tablet } from './openTablet';

type Finger = ReturnType<typeof createFinger>;

const opened: { sandbox: Sandbox; tablets: Tablet[] }[] = [];

afterEach(async () => {
  for (const { sandbox, tablets } of opened.splice(0)) {
    for (const tablet of tablets) tablet.stop();
    await sandbox.close();
  }
});

/** A tablet on the counter of a kitchen of its own, with a platform of its own. */
export const openKitchen = async (size: { width: number; height: number }) => {
  let ahead = 0;
  const sandbox = await startSandbox({ clock: { now: () => Date.now() + ahead } });
  const { username, provider_ids } = sandbox.operator.addAccount({ kind: 'test' });
  const disk = createDisk();
  const tablets: Tablet[] = [];
  opened.push({ sandbox, tablets });
  return {
    username,
    /** Starts the app; what an earlier one stored is there. */
    async start(): Promise<{ tablet: Tablet; finger: Finger }> {
      const tablet = await openTablet(size, sandbox, disk);
      tablets.push(tablet);
      return { tablet, finger: createFinger(tablet) };
    },
    /** Lets time pass at once, in the app and on the platform. */
    letPass(seconds: number) {
      ahead += seconds * 1000;
      for (const tablet of tablets) tablet.skip(seconds * 1000);
    },
    placeOrder: (wish: OrderWish = {}) =>
      sandbox.operator.addOrder({ provider_id: provider_ids[0] ?? 0, ...wish }).order_id,
    readState: (id: number) =>
      sandbox.operator
        .readOverview()
        .accounts.flatMap(({ providers }) => providers.flatMap(({ orders }) => orders))
        .find(({ order_id }) => order_id === id)?.provider_state,
  };
};
