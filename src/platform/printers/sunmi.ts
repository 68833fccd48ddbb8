import type { SunmiInnerModule } from './contract';

/** The module `SunmiPrinterLibrary` of @mitsuharu/react-native-sunmi-printer-library, as far as it is used. */
export interface SunmiPrinting {
  connect(): Promise<unknown>;
  updatePrinterState(): Promise<number>;
  enterPrinterBuffer(mustClear: boolean): Promise<unknown>;
  exitPrinterBuffer(mustPrint: boolean): Promise<unknown>;
  setAlignment(align: string): Promise<unknown>;
  setFontSize(size: number): Promise<unknown>;
  printOriginalText(text: string): Promise<unknown>;
  printBitmapBase64Custom(pngInBase64: string, width: number, type: number): Promise<unknown>;
  sendRAWData(bytesInBase64: string): Promise<unknown>;
}

const NO_PRINTER = 505;
/** The states "ready", "starting" and "cutter works again". */
const WORKING = [1, 2, 8];
const problems: Record<number, string> = {
  4: 'The printer is out of paper',
  5: 'The printer is too hot',
  6: 'The cover of the printer is open',
  7: 'The cutter of the printer is stuck',
};

const alignments = ['left', 'center', 'right'] as const;
const BLACK_AND_WHITE = 0;

/** Reads the width from the header of the PNG. */
const getWidth = (pngInBase64: string) => {
  const head = atob(pngInBase64.slice(0, 32));
  return head.charCodeAt(18) * 256 + head.charCodeAt(19);
};

/** At 70 mm per second, a line takes about 60 ms. */
const MS_PER_LINE = 100;

type Step = () => Promise<unknown>;

/** The printer inside a Sunmi device. `getPrinting` loads the native module at its first use. */
export const createSunmiInner = (getPrinting: () => SunmiPrinting): SunmiInnerModule => {
  let problem: string | undefined;
  let steps: Step[] = [];
  let lines = 0;
  let job: Promise<void> | undefined;

  /** Needs a connection to Sunmi's printing service, which other devices don't have. */
  const readState = async () => {
    const printing = getPrinting();
    try {
      return await printing.updatePrinterState().catch(async () => {
        await printing.connect();
        return printing.updatePrinterState();
      });
    } catch {
      return NO_PRINTER;
    }
  };
  /** Also true for a printer without paper: only its jobs fail. */
  const hasPrinter = async () => {
    const state = await readState();
    problem = WORKING.includes(state) ? undefined : (problems[state] ?? `The printer is not ready (${state})`);
    return state !== NO_PRINTER;
  };

  /**
   * Uses the buffer mode, because only there the service reports whether a job was printed. All calls are made at once, so
   * that a job that has timed out doesn't go on sending.
   */
  const print = async () => {
    const printing = getPrinting();
    const calls = [() => printing.enterPrinterBuffer(true), ...steps];
    const printMs = lines * MS_PER_LINE;
    steps = [];
    lines = 0;
    job = undefined;
    if (problem) throw new Error(problem);
    const answers = calls.map((call) => call());
    const end = printing.exitPrinterBuffer(true);
    const result = String(await Promise.race([end, ...answers.map((answer) => answer.then(() => end))]));
    // The result of printing is "0" or an error code, followed by a text.
    if (result.startsWith('0')) return;
    const hasFailed = /^[1-9]/.test(result);
    // Otherwise the service has only accepted the job. The library ignores what it reports afterwards.
    if (!hasFailed) await new Promise((resolve) => setTimeout(resolve, printMs));
    await hasPrinter();
    if (hasFailed || problem) throw new Error(problem ?? 'The printer did not print everything');
  };
  /** Calls that are made synchronously one after another become one job. Each returns the promise of its job. */
  const add = (step: Step) => {
    steps.push(step);
    job ??= Promise.resolve().then(print);
    return job;
  };

  return {
    hasPrinter,
    setAlignmentNoWait: (align) => add(() => getPrinting().setAlignment(alignments[align])),
    setFontSizeNoWait: (size) => add(() => getPrinting().setFontSize(size)),
    /** The library adds a line break to each text. */
    printOriginalTextNoWait(text) {
      if (!text) return undefined;
      lines += text.split('\n').length - 1;
      return add(() => getPrinting().printOriginalText(text.replace(/\n$/, '')));
    },
    /** The library rejects widths that aren't a multiple of the picture's own width. */
    printBitmapNoWait: (png) => add(() => getPrinting().printBitmapBase64Custom(png, getWidth(png), BLACK_AND_WHITE)),
    sendRAWDataNoWait: (bytes) => add(() => getPrinting().sendRAWData(bytes)),
  };
};
