import { getDeviceBrand, isSunmiV2ProDevice } from '@/foundation/device/deviceQueries';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { runtimePermissions } from '@/platform/permissions';
import { printerModules } from '@/platform/printers';
import { type PrinterDriverTable, type PrinterInfo, PrinterStatus, type ReceiptOperation } from './types';

const LONGEST_JOB_MS = 60_000;
const MOST_JOBS = 100;
const LONGEST_SEARCH_MS = 30_000;

type Job<Result> = (signal: AbortSignal) => Promise<Result>;

const runInTime = <Result>(job: Job<Result>) => {
  const end = new AbortController();
  return withTimeLimit(job(end.signal), LONGEST_JOB_MS, () => {
    end.abort();
    return new Error('The printer did not answer in time.');
  });
};

/**
 * Printers take one job at a time. The others wait here, each for its turn and its own result. A job that does not end
 * fails after its time and is told so, and the next one begins.
 */
class JobQueue {
  private last: Promise<unknown> = Promise.resolve();
  private size = 0;

  async run<Result>(job: Job<Result>): Promise<Result> {
    if (this.size >= MOST_JOBS) throw new Error('Too many receipts are waiting for the printer.');
    this.size += 1;
    const result = this.last
      .then(() => runInTime(job))
      .finally(() => {
        this.size -= 1;
      });
    this.last = result.catch(() => {});
    return result;
  }

  /** Ends with the last of the jobs that wait now. Jobs that come later begin without asking. */
  async waitForAll() {
    await this.last;
  }
}

const isGranted = async (id: string) => {
  const statuses = await runtimePermissions.check([id]).catch(() => null);
  return statuses?.[id] === 'granted';
};

/** The one door to the printers: each printer is reached through the driver of its type. */
export class PrinterService {
  private readonly jobs = new JobQueue();

  constructor(private readonly printers: PrinterDriverTable) {}

  /** True when printers may be searched for and reached. Staff are asked for what is missing, all at once. */
  async requestPermissions() {
    const { location, bluetooth, request } = printerModules.permissions;
    const needed = isSunmiV2ProDevice() ? location : [...location, ...bluetooth];
    const granted = await Promise.all(needed.map(isGranted));
    if (granted.every(Boolean)) return true;

    const answers = await request(needed);
    // A Sunmi device reaches its own printer without Bluetooth, so that it may be refused for good there.
    const isDispensable = (id: string) => getDeviceBrand() === 'SUNMI' && bluetooth.includes(id);
    return needed.every((id) => answers[id] === 'granted' || (answers[id] === 'never_ask_again' && isDispensable(id)));
  }

  /**
   * Waits for receipts, since it would disturb the one that is being printed; but no receipt waits for a search. A driver
   * that fails, or does not come to an end, has found nothing. Without a printer in reach the list is empty.
   */
  async startDiscoveryForAllPrinterTypes(): Promise<PrinterInfo[]> {
    const tooLate = () => new Error('The search took too long');
    await this.jobs.waitForAll();
    const searches = Object.values(this.printers).map(({ printer }) =>
      withTimeLimit(printer.startDiscovery(), LONGEST_SEARCH_MS, tooLate).catch(() => []),
    );
    return (await Promise.all(searches)).flat();
  }

  getLayoutSettings(printer: PrinterInfo) {
    return this.getDriver(printer).getLayoutSettings();
  }

  /** Fails without the permissions; whatever goes wrong with the printer itself is its status. */
  async ping(printer: PrinterInfo): Promise<PrinterStatus> {
    const driver = this.getDriver(printer);
    // Staff may take their time to answer, and receipts must not wait for that.
    if (!(await this.requestPermissions())) throw PrinterStatus.missedPermissions;
    return this.jobs.run((signal) => driver.ping(printer, signal)).catch(() => PrinterStatus.failed);
  }

  /** Waits its turn, and ends when the printer has taken the whole receipt. */
  async print(printer: PrinterInfo, operations: ReceiptOperation[]): Promise<void> {
    const driver = this.getDriver(printer);
    return this.jobs.run((signal) => driver.print(printer, operations, signal));
  }

  private getDriver({ type }: PrinterInfo) {
    const entry = this.printers[type];
    // The record may stem from another version of the app.
    if (!entry) throw new Error(`Unknown printer type: ${type}`);
    return entry.printer;
  }
}
