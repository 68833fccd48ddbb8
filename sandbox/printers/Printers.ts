import type { PaperCommand } from '../../src/platform/printers/openPrintServer';
import { pause } from '../http/pause';
import type { Clock } from '../state/Platform';

const MAX_JOBS = 100;

export const printerStatuses = ['ready', 'no_paper', 'cover_open', 'off'] as const;
export type PrinterStatus = (typeof printerStatuses)[number];

export interface Printer {
  name: string;
  target: string;
  /** In millimetres. */
  paper_width: 80 | 58;
  /** The search for printers doesn't find those that are `off`. */
  status: PrinterStatus;
  /** How long printing takes. */
  delay_ms: number;
}

interface PrintJob {
  number: number;
  /** Unix milliseconds. */
  at: number;
  printer: string;
  paper_width: Printer['paper_width'];
  commands: PaperCommand[];
  /** Why the job was not printed. */
  problem?: string;
}

const makePrinter = (name: string, target: string, paper_width: Printer['paper_width'], status: PrinterStatus) => ({
  name,
  target,
  paper_width,
  status,
  delay_ms: 0,
});

const problems: Record<PrinterStatus, string | undefined> = {
  ready: undefined,
  no_paper: 'out of paper',
  cover_open: 'open',
  off: 'switched off',
};

/** Simulated printers, and their last jobs. */
export class Printers {
  /** An Epson printer, and those that Sunmi devices have built in or reach over Bluetooth. */
  readonly all: Printer[] = [
    makePrinter('TM-m30', 'SIM:kitchen', 80, 'ready'),
    makePrinter('Sunmi built-in', 'sunmi', 58, 'off'),
    makePrinter('Sunmi Bluetooth', 'sunmi-external', 58, 'off'),
  ];
  private jobs: PrintJob[] = [];
  private lastNumber = 0;

  constructor(private readonly clock: Clock) {}

  find(target: string) {
    return this.all.find((printer) => printer.target === target);
  }

  /** Oldest first. */
  readJobs(after = 0) {
    return this.jobs.filter(({ number }) => number > after);
  }

  /** Resolves after the printer's delay, with the problem if there was one. */
  async print(printer: Printer, commands: PaperCommand[]): Promise<string | undefined> {
    if (printer.delay_ms) await pause(printer.delay_ms);
    const problem = problems[printer.status];
    const { name, paper_width } = printer;
    const job = { number: ++this.lastNumber, at: this.clock.now(), printer: name, paper_width, commands, problem };
    this.jobs = [...this.jobs, job].slice(-MAX_JOBS);
    return problem && `The printer “${name}” is ${problem}`;
  }
}
