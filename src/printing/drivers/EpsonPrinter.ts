import { printerModules } from '@/platform/printers';
import {
  type HorizontalAlign,
  type PrinterDriver,
  type PrinterInfo,
  PrinterStatus,
  type ReceiptOperation,
} from '../types';

const Epos2Bool = { EPOS2_FALSE: 0, EPOS2_TRUE: 1 } as const;
const Epos2Align = { EPOS2_ALIGN_LEFT: 0, EPOS2_ALIGN_CENTER: 1, EPOS2_ALIGN_RIGHT: 2 } as const;

const alignments = {
  left: Epos2Align.EPOS2_ALIGN_LEFT,
  center: Epos2Align.EPOS2_ALIGN_CENTER,
  right: Epos2Align.EPOS2_ALIGN_RIGHT,
} satisfies Record<HorizontalAlign, number>;

const getEpsonBoolean = (value: boolean) => (value ? Epos2Bool.EPOS2_TRUE : Epos2Bool.EPOS2_FALSE);

const getPrinterInfoFromPropString = (text: string): PrinterInfo[] => {
  const [name, identifier, formerIdentifier] = text.split(',');
  return name !== undefined && identifier !== undefined ? [{ name, identifier, formerIdentifier, type: 'Epson' }] : [];
};

type Step = () => Promise<unknown>;

const toSteps = (operation: ReceiptOperation): Step[] => {
  const { Printer } = printerModules;
  switch (operation.type) {
    case 'feedLine':
      return [() => Printer.addFeedLines(operation.payload.height)];
    case 'addText': {
      const { text, align, bold, underline, scale } = operation.payload;
      return [
        () => Printer.setTextAlignment(alignments[align]),
        () => Printer.setTextStyle(getEpsonBoolean(bold), getEpsonBoolean(underline), scale),
        () => Printer.addTextLines([text].flat()),
      ];
    }
    case 'addImage': {
      const { name, width, height, align } = operation.payload;
      return [() => Printer.setTextAlignment(alignments[align]), () => Printer.addImage(name, width, height)];
    }
    case 'addImageData':
      return [];
  }
};

/**
 * Connects to the printer, runs the steps and disconnects. It also disconnects when a step fails, and when the job times
 * out during a step. It never does so twice, because the next job may be connected by then.
 */
const whileConnected = async ({ identifier }: PrinterInfo, steps: Step[], signal: AbortSignal) => {
  const { Printer } = printerModules;
  let end: Promise<unknown> | undefined;
  const disconnect = () => {
    end ??= Printer.disconnectPrinter();
    return end;
  };
  const disconnectQuietly = () => disconnect().catch(() => {});
  signal.addEventListener('abort', disconnectQuietly);
  try {
    for (const step of [() => Printer.connectPrinter(identifier), ...steps]) {
      if (signal.aborted) return;
      await step();
    }
  } catch (error) {
    await disconnectQuietly();
    throw error;
  }
  await disconnect();
};

/**
 * How many characters fit on a line of the paper for which a model is made. Printers break longer lines, so that prices
 * stand below the dishes.
 */
const widths: readonly [model: RegExp, charactersPerLine: number][] = [
  [/^TM-(m30|T20|T82)/, 48],
  [/^TM-(m10|P60)/, 35],
  [/^TM-U/, 33],
  [/^TM-P20/, 32],
];
const USUAL_WIDTH = 42;

/** Prints through the bridge to Epson's own library. */
export const EpsonPrinter: PrinterDriver = {
  async startDiscovery() {
    const answer = await printerModules.Printer.startLookingForPrinter();
    const printers = answer.split('\n').flatMap(getPrinterInfoFromPropString);
    if (printers.length === 0) throw new Error('Incorrect printer info received.');
    return printers;
  },
  getLayoutSettings: ({ name }) => ({
    charactersPerLine: widths.find(([model]) => model.test(name))?.[1] ?? USUAL_WIDTH,
    largeTextScale: 1,
    hasRoundedBubbleCorners: true,
    hasImageSupport: true,
  }),
  async ping(printer, signal) {
    try {
      // Android hides Bluetooth and network printers from the app while the location service is off.
      if (!(await printerModules.Printer.getIsLocationEnabled())) return PrinterStatus.missedPermissions;
      await whileConnected(printer, [], signal);
      return PrinterStatus.ok;
    } catch {
      return PrinterStatus.failed;
    }
  },
  print: (printer, operations, signal) =>
    whileConnected(printer, [...operations.flatMap(toSteps), () => printerModules.Printer.printBuffer()], signal),
};
