import { withTimeLimit } from '@/foundation/withTimeLimit';
import { JobQueue } from './JobQueue';
import { requestPrinterPermissions } from './printerPermissions';
import { type PrinterDriverTable, type PrinterInfo, PrinterStatus, type ReceiptOperation } from './types';

const LONGEST_SEARCH_MS = 30_000;

/** The one door to the printers: each printer is reached through the driver of its type. */
export class PrinterService {
  private readonly jobs = new JobQueue();

  constructor(private readonly printers: PrinterDriverTable) {}

  requestPermissions() {
    return requestPrinterPermissions();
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
