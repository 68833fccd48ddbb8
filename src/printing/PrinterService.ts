import type { PrinterDriverTable, PrinterInfo } from './types';

/** The one door to the printers: it asks the drivers of its table. */
export class PrinterService {
  constructor(private readonly printers: PrinterDriverTable) {}

  /** A driver that fails has found nothing. Without any printer in reach the list is empty. */
  async startDiscoveryForAllPrinterTypes(): Promise<PrinterInfo[]> {
    const searches = Object.values(this.printers).map(({ printer }) => printer.startDiscovery().catch(() => []));
    return (await Promise.all(searches)).flat();
  }
}
