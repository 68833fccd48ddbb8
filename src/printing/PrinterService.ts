import { getDeviceBrand, isSunmiV2ProDevice } from '@/foundation/device/deviceQueries';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { runtimePermissions } from '@/platform/permissions';
import { printerModules } from '@/platform/printers';
import { type PrinterDriverTable, type PrinterInfo, PrinterStatus, type ReceiptOperation } from './types';

const JOB_TIMEOUT_MS = 60_000;
const MAX_JOBS = 100;
const SEARCH_TIMEOUT_MS = 30_000;

type Job<Result> = (signal: AbortSignal) => Promise<Result>;

const runInTime = <Result>(job: Job<Result>) => {
  const end = new AbortController();
  return withTimeLimit(job(end.signal), JOB_TIMEOUT_MS, () => {
    end.abort();
    return new Error('The printer did not answer in time.');
  });
};

/**
 * Runs one job at a time, as printers need it. When a job takes too long, it fails, its signal is aborted, and the next
 * one starts.
 */
class JobQueue {
  private last: Promise<unknown> = Promise.resolve();
  private size = 0;

  async run<Result>(job: Job<Result>): Promise<Result> {
    if (this.size >= MAX_JOBS) throw new Error('Too many receipts are waiting for the printer.');
    this.size += 1;
    const result = this.last
      .then(() => runInTime(job))
      .finally(() => {
        this.size -= 1;
      });
    this.last = result.catch(() => {});
    return result;
  }

  /** Resolves after the jobs that are queued now. Jobs that are added later don't wait for the caller. */
  async waitForAll() {
    await this.last;
  }
}

const isGranted = async (id: string) => {
  const statuses = await runtimePermissions.check([id]).catch(() => null);
  return statuses?.[id] === 'granted';
};

/** Gives access to all printers, each through the driver of its type. */
export class PrinterService {
  private readonly jobs = new JobQueue();

  constructor(private readonly printers: PrinterDriverTable) {}

  /** Resolves to true when the app may search for printers and connect to them. Missing permissions are requested together. */
  async requestPermissions() {
    const { location, bluetooth, request } = printerModules.permissions;
    const needed = isSunmiV2ProDevice() ? location : [...location, ...bluetooth];
    const granted = await Promise.all(needed.map(isGranted));
    if (granted.every(Boolean)) return true;

    const answers = await request(needed);
    // Sunmi devices don't need Bluetooth for their built-in printer, so staff may refuse it permanently there.
    const isDispensable = (id: string) => getDeviceBrand() === 'SUNMI' && bluetooth.includes(id);
    return needed.every((id) => answers[id] === 'granted' || (answers[id] === 'never_ask_again' && isDispensable(id)));
  }

  /**
   * Searches for printers of every type. Waits for the queued receipts, because a search would disturb the printing, but
   * receipts don't wait for a search. A driver that fails or takes too long counts as one that has found nothing.
   */
  async startDiscoveryForAllPrinterTypes(): Promise<PrinterInfo[]> {
    const tooLate = () => new Error('The search took too long');
    await this.jobs.waitForAll();
    const searches = Object.values(this.printers).map(({ printer }) =>
      withTimeLimit(printer.startDiscovery(), SEARCH_TIMEOUT_MS, tooLate).catch(() => []),
    );
    return (await Promise.all(searches)).flat();
  }

  getLayoutSettings(printer: PrinterInfo) {
    return this.getDriver(printer).getLayoutSettings(printer);
  }

  /** Rejects without the permissions. Problems of the printer itself become its status. */
  async ping(printer: PrinterInfo): Promise<PrinterStatus> {
    const driver = this.getDriver(printer);
    // Not part of the job, because receipts must not wait until staff have answered.
    if (!(await this.requestPermissions())) throw PrinterStatus.missedPermissions;
    return this.jobs.run((signal) => driver.ping(printer, signal)).catch(() => PrinterStatus.failed);
  }

  /** Queues the receipt. Resolves when the printer has received all of it. */
  async print(printer: PrinterInfo, operations: ReceiptOperation[]): Promise<void> {
    const driver = this.getDriver(printer);
    return this.jobs.run((signal) => driver.print(printer, operations, signal));
  }

  private getDriver({ type }: PrinterInfo) {
    const entry = this.printers[type];
    // The printer may have been stored by another version of the app.
    if (!entry) throw new Error(`Unknown printer type: ${type}`);
    return entry.printer;
  }
}
