import type { EpsonModule } from './contract';
import { type PaperCommand, type PaperStyle, type PrintServer, toPaperAlign } from './openPrintServer';
import { SUNMI_TARGETS } from './softwareSunmi';

const toLetter = (scale: number) => ({ width: 12 * scale, height: 24 * scale });
const PLAIN: PaperStyle = { align: 'left', bold: false, underline: false, ...toLetter(1) };

/** Behaves like the bridge to Epson printers, but prints on simulated ones. */
export const createSoftwareEpson = (server: PrintServer): EpsonModule => {
  let target = '';
  let buffer: PaperCommand[] = [];
  let style = PLAIN;
  let connection = new AbortController();

  const listPrinters = async () => (await server.list()).filter((one) => !SUNMI_TARGETS.includes(one.target));
  const change = async (changes: Partial<PaperStyle>) => {
    style = { ...style, ...changes };
  };
  const add = async (command: PaperCommand) => void buffer.push(command);

  return {
    getIsLocationEnabled: async () => true,
    async startLookingForPrinter() {
      const found = await listPrinters();
      return found.map((one) => `${one.name.replace(/[,\n]/g, ' ')},${one.target}`).join('\n');
    },
    async connectPrinter(wanted) {
      const isThere = (await listPrinters()).some((one) => one.target === wanted);
      if (!isThere) throw new Error('The printer does not answer');
      target = wanted;
      buffer = [];
      style = PLAIN;
      connection = new AbortController();
    },
    // Cancels the job if the printer hasn't printed it yet.
    disconnectPrinter: async () => connection.abort(),
    addFeedLines: (lines) => add({ type: 'feed', lines }),
    setTextAlignment: (align) => change({ align: toPaperAlign(align) }),
    setTextStyle: (bold, underline, scale) =>
      change({ bold: bold === 1, underline: underline === 1, ...toLetter(scale) }),
    addTextLines: (lines) => add({ type: 'text', text: lines.map((line) => `${line}\n`).join(''), ...style }),
    addImage: (name, width, height) => add({ type: 'image', name, width, height, align: style.align }),
    printBuffer: () => server.print(target, buffer, connection.signal),
  };
};
