import type { OrderOptions } from '../../../sandbox/content/orderOptions';
import type { OperationName } from '../../../sandbox/operator/operationNames';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import type { FeatureFlags } from '../../../src/api/contract/records/flags';
import { createFinger, MOMENT_MS, pause } from './createFinger';
import { createDisk, openTablet, type Start, type Tablet } from './openTablet';

type Finger = ReturnType<typeof createFinger>;

/** With larger steps, the app's timers overtake its requests: it would ring for an order that it hasn't fetched yet. */
const MOMENT_S = 1;
/** In seconds. After a crash, the app does not restart itself a second time within half an hour. */
export const UNTIL_NEXT_RESTART = 1801;
const PLAIN_START: Start = {
  isInBackground: false,
  hasScreen: true,
  isReloaded: false,
  isPushUrgent: true,
  languageTag: 'en-US',
  isRefused: false,
  canDrawOverlays: false,
  hasCrashReporters: false,
  hasEpsonLibrary: false,
  hasUpdate: false,
};

const opened: { sandbox: Sandbox; tablets: Tablet[] }[] = [];

afterEach(async () => {
  for (const { sandbox, tablets } of opened.splice(0)) {
    for (const tablet of tablets) tablet.stop();
    await sandbox.close();
  }
});

export const rings = ({ players }: Tablet) => players.some(({ isPlaying, loop }) => isPlaying && loop);

/** Creates a tablet and a sandbox with a new test account. The tests then start the app. */
export const openKitchen = async (size: { width: number; height: number }) => {
  let ahead = 0;
  const sandbox = await startSandbox({ clock: { now: () => Date.now() + ahead } });
  const { username, provider_ids } = sandbox.operator.addAccount({ kind: 'test' });
  const disk = createDisk();
  const tablets: Tablet[] = [];
  opened.push({ sandbox, tablets });
  /** Fast-forwards the clocks of the app and the platform. */
  const fastForward = (seconds: number) => {
    ahead += seconds * 1000;
    for (const tablet of tablets) tablet.skip(seconds * 1000);
  };
  /** How long Android waits before it restarts the service (ActiveServices.java). */
  const getServicePause = () => {
    if (!disk.service || disk.service.isSticky) return 1;
    return (2 * (Date.now() + ahead - disk.service.startedAt)) / 1000;
  };
  return {
    username,
    disk,
    /** Starts the app with the data that earlier runs have stored. */
    async start(how: Partial<Start> = {}): Promise<{ tablet: Tablet; finger: Finger }> {
      const start = { ...PLAIN_START, ...how };
      // For a push, Android starts the process and the service without this pause.
      if (!start.hasScreen && !start.isReloaded && !start.push) fastForward(getServicePause());
      const tablet = await openTablet(size, sandbox, disk, ahead, start);
      tablets.push(tablet);
      return { tablet, finger: createFinger(tablet) };
    },
    fastForward,
    /** Fast-forwards second by second, for work that sets one timer after another. */
    async letPassSlowly(seconds: number) {
      for (let passed = 0; passed < seconds; passed++) {
        fastForward(1);
        await pause(MOMENT_MS);
      }
    },
    /** Fast-forwards until the app rings. */
    waitForRing: (tablet: Tablet) =>
      createFinger(tablet).waitFor('the ring', () => {
        fastForward(MOMENT_S);
        return rings(tablet);
      }),
    /** Like Android when storage runs low. */
    emptyCache() {
      for (const path of disk.files.keys()) if (path.includes('/cache/')) disk.files.delete(path);
    },
    /** From now on, requests get no response. */
    stopResponding: () => sandbox.operator.addFault({ operation: '*', answer: 'never' }),
    delayResponses: (operation: OperationName, ms: number) => sandbox.operator.addFault({ operation, delay_ms: ms }),
    respondAgain: () => sandbox.operator.clearFaults(),
    setPrinter: sandbox.operator.setPrinter,
    /** The text of each receipt, oldest first. */
    readReceipts: () =>
      sandbox.operator
        .readPrintJobs()
        .map(({ commands }) => commands.map((command) => (command.type === 'text' ? command.text : '')).join('')),
    /** Changes the flags of signed-out and signed-in clients. */
    setFlags(changes: FeatureFlags) {
      const { signedIn, signedOut } = sandbox.operator.readOverview().flags;
      sandbox.operator.setFlags({
        signed_in: { ...signedIn, ...changes },
        signed_out: { ...signedOut, ...changes },
      });
    },
    readRequests: (operation: OperationName) => sandbox.operator.readLog({ operation }),
    placeOrder: (options: OrderOptions = {}) =>
      sandbox.operator.addOrder({ provider_id: provider_ids[0] ?? 0, ...options }).order_id,
    readState: (id: number) =>
      sandbox.operator
        .readOverview()
        .accounts.flatMap(({ providers }) => providers.flatMap(({ orders }) => orders))
        .find(({ order_id }) => order_id === id)?.provider_state,
  };
};
