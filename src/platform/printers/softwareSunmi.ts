import type { SunmiExternalModule, SunmiInnerModule } from './contract';
import { type PaperCommand, type PaperStyle, type PrintServer, toPaperAlign } from './openPrintServer';

const INNER = 'sunmi';
const EXTERNAL = 'sunmi-external';

/** Printers with these targets are reached through the modules for Sunmi's own printers. */
export const SUNMI_TARGETS = [INNER, EXTERNAL];

/** The printable width, in dots. */
const PAPER_WIDTH = 384;

/** By the height of the letters, as real Sunmi printers do it. */
const lettersPerLine: Record<number, number> = { 25: 29, 26: 27, 30: 25 };
const toLetter = (height: number) => ({ height, width: PAPER_WIDTH / (lettersPerLine[height] ?? 19) });

const toBytes = (base64: string) => Array.from(atob(base64), (character) => character.charCodeAt(0));

/** Calls that are made synchronously one after another become one job. Each returns the promise of its job. */
const openPrinter = (server: PrintServer, target: string) => {
  let commands: PaperCommand[] = [];
  let job: Promise<void> | undefined;
  let style: PaperStyle = { align: 'left', bold: false, underline: false, ...toLetter(25) };

  const send = () => {
    const sent = commands;
    commands = [];
    job = undefined;
    return server.print(target, sent);
  };
  const add = (command: PaperCommand) => {
    commands.push(command);
    job ??= Promise.resolve().then(send);
    return job;
  };
  return {
    isThere: async () => (await server.list()).some((one) => one.target === target),
    change(changes: Partial<PaperStyle>) {
      style = { ...style, ...changes };
    },
    addText: (text: string) => (text ? add({ type: 'text', text, ...style }) : undefined),
    addImage: (png: string, width: number, height: number) =>
      add({ type: 'image', png, width, height, align: style.align }),
  };
};

export const createSoftwareSunmiInner = (server: PrintServer): SunmiInnerModule => {
  const printer = openPrinter(server, INNER);
  return {
    hasPrinter: printer.isThere,
    setAlignmentNoWait: (align) => printer.change({ align: toPaperAlign(align) }),
    setFontSizeNoWait: (size) => printer.change(toLetter(size)),
    printOriginalTextNoWait: printer.addText,
    printBitmapNoWait: printer.addImage,
    sendRAWDataNoWait(bytesInBase64) {
      const [lead, command, value] = toBytes(bytesInBase64);
      // ESC E
      if (lead === 27 && command === 69) printer.change({ bold: value === 1 });
    },
  };
};

export const createSoftwareSunmiExternal = (server: PrintServer): SunmiExternalModule => {
  const printer = openPrinter(server, EXTERNAL);
  return {
    isConnected: printer.isThere,
    printerInit: async () => ({ isSuccess: true }),
    disconnectPrinter() {},
    setBTPrinter: async () => ((await printer.isThere()) ? EXTERNAL : undefined),
    connect: printer.isThere,
    printText: printer.addText,
    setBold: (bold) => printer.change({ bold }),
    setAlignMode: (align) => printer.change({ align: toPaperAlign(align) }),
    printBitmap: printer.addImage,
    sendRawData(bytesInBase64) {
      const [lead, , , , , , setting, value = 0] = toBytes(bytesInBase64);
      // GS ( E with setting 10: how wide a Latin letter is.
      if (lead === 29 && setting === 10) printer.change(toLetter(2 * value));
    },
  };
};
