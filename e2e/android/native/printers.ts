import type { EpsonDiscovery, EpsonPrinting } from '../../../src/platform/printers/epson';
import type { SunmiPrinting } from '../../../src/platform/printers/sunmi';
import type { Tablet } from './tablet';

type Given = Pick<Tablet, 'fault' | 'printers'> & { expo: Pick<Tablet['expo'], 'async'> };
type Flag = 0 | 1;
type Align = 0 | 1 | 2;

const readSize = (png: string) => {
  const head = atob(png.slice(0, 32));
  if (!head.startsWith('\x89PNG')) throw new Error('No picture');
  const read = (at: number) => head.charCodeAt(at) * 256 + head.charCodeAt(at + 1);
  return { width: read(18), height: read(22) };
};

/** Arbitrary numbers, since the app has to read the constants. Errors of different groups share some numbers on purpose. */
const number = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name, index) => [name, index + 1])) as Record<Name, number>;

const aligns = number('ALIGN_RIGHT', 'ALIGN_CENTER', 'ALIGN_LEFT');
const toAlign: Record<number, Align> = { [aligns.ALIGN_LEFT]: 0, [aligns.ALIGN_CENTER]: 1, [aligns.ALIGN_RIGHT]: 2 };
const flags = number('PRINTER_TRUE', 'PRINTER_FALSE');
const toFlag = (value: number): Flag => (value === flags.PRINTER_TRUE ? 1 : 0);
const papers = number('PAPER_EMPTY', 'PAPER_OK');
const errors = number('ERR_PARAM', 'ERR_CONNECT', 'ERR_ILLEGAL');
const answers = number('CODE_ERR_TIMEOUT', 'CODE_ERR_EMPTY', 'CODE_ERR_COVER_OPEN');
const others = number('MODEL_ANK', 'LANG_MULTI', 'CUT_FEED', 'PARAM_DEFAULT');

const problems = { no_paper: answers.CODE_ERR_EMPTY, cover_open: answers.CODE_ERR_COVER_OPEN };

const LINE_DOTS = 30;

/** react-native-esc-pos-printer 4.5.0 (EscPosPrinterModule.java, ThePrinter.java, EscPosPrinterDiscoveryModule.java). */
export const createFakeEpson = ({ expo: { async }, fault, printers }: Given) => {
  const { epson: printer, readStatus } = printers;
  const listeners = new Set<Parameters<EpsonDiscovery['onDiscovery']>[0]>();
  let isSearching = false;
  let isConnected = false;
  /** Commands since the last job. A failed job doesn't clear them. */
  let buffer: (() => Promise<unknown>)[] = [];
  let isCut = false;
  let align: Align = 0;
  let style: [bold: Flag, underline: Flag] = [0, 0];
  let scale = 1;
  let lineDots = LINE_DOTS;

  const refuse = (error: keyof typeof errors): never => {
    throw new Error(String(errors[error]));
  };
  const listDevices = async () =>
    (await printer.startLookingForPrinter())
      .split('\n')
      .filter(Boolean)
      .map((line) => line.split(','))
      .map(([deviceName = '', target = '']) => ({ deviceName, target }));
  const clear = async () => {
    buffer = [];
    isCut = false;
  };

  const EscPosPrinter: EpsonPrinting = {
    getConstants: () => ({ ...aligns, ...flags, ...papers, ...errors, ...answers, ...others }),
    initWithPrinterDeviceName: async('init', ['String', 'String', 'Double'], async (target: string, name: string) => {
      const device = (await listDevices()).find((one) => one.target === target);
      // With the name of another model, the receipt would come out wrong.
      if (device && device.deviceName !== name) fault(`${target} is no ${name}`);
    }),
    connect: async('connect', ['String', 'Double'], async (target: string) => {
      if (isSearching) refuse('ERR_ILLEGAL');
      // The library considers itself connected until `disconnect` is called, even if the printer is gone.
      if (!isConnected) await printer.connectPrinter(target).catch(() => refuse('ERR_CONNECT'));
      isConnected = true;
    }),
    disconnect: async('disconnect', ['String'], async () => {
      isConnected = false;
      await clear();
    }),
    clearCommandBuffer: async('clearCommandBuffer', ['String'], clear),
    getStatus: async('getStatus', ['String'], (target: string) => ({
      coverOpen: readStatus(target) === 'cover_open' ? flags.PRINTER_TRUE : flags.PRINTER_FALSE,
      paper: readStatus(target) === 'no_paper' ? papers.PAPER_EMPTY : papers.PAPER_OK,
    })),
    addTextLang: async('addTextLang', ['String', 'Double'], () => {
      if (buffer.length > 0) fault('The language changes in the middle of a job');
    }),
    addTextAlign: async('addTextAlign', ['String', 'Double'], (_: string, value: number) => {
      align = toAlign[value] ?? refuse('ERR_PARAM');
    }),
    addTextSize: async('addTextSize', ['String', 'Double', 'Double'], (_: string, width: number) => {
      scale = width;
    }),
    addTextStyle: async(
      'addTextStyle',
      ['String', 'Double', 'Double', 'Double', 'Double'],
      (_: string, _reverse: number, underline: number, bold: number) => {
        style = [toFlag(bold), toFlag(underline)];
      },
    ),
    addText: async('addText', ['String', 'String'], (_: string, text: string) => {
      if (lineDots !== LINE_DOTS) fault('Lines of text would stand too close, or too far apart');
      const look = [...style, scale] as const;
      const at = align;
      buffer.push(async () => {
        await printer.setTextAlignment(at);
        await printer.setTextStyle(...look);
        await printer.addTextLines([text.replace(/\n$/, '')]);
      });
    }),
    addLineSpace: async('addLineSpace', ['String', 'Double'], (_: string, dots: number) => {
      lineDots = Math.trunc(dots);
    }),
    addFeedLine: async('addFeedLine', ['String', 'Double'], (_: string, lines: number) => {
      const height = (Math.trunc(lines) * lineDots) / LINE_DOTS;
      buffer.push(() => printer.addFeedLines(height));
    }),
    addImage: async(
      'addImage',
      ['String', 'Map', 'Double', 'Double', 'Double', 'Double', 'Double', 'Double'],
      (_: string, { uri }: { uri: string }, width: number) => {
        const size = readSize(uri.replace('data:image/png;base64,', ''));
        const at = align;
        buffer.push(async () => {
          await printer.setTextAlignment(at);
          // The logo, the only image on receipts, is stored in the sandbox's printers.
          await printer.addImage('order_printout_logo', width, Math.round((width * size.height) / size.width));
        });
      },
    ),
    addCut: async('addCut', ['String', 'Double'], () => {
      isCut = true;
    }),
    sendData: async('sendData', ['String', 'Double'], async (target: string) => {
      if (!isCut) fault('A receipt hangs from the printer');
      try {
        for (const step of buffer) await step();
        await printer.printBuffer();
      } catch {
        const status = readStatus(target);
        const data = (status in problems && problems[status as keyof typeof problems]) || answers.CODE_ERR_TIMEOUT;
        throw new Error(JSON.stringify({ data: String(data), type: 'code' }));
      }
    }),
  };

  const EscPosPrinterDiscovery: EpsonDiscovery = {
    getConstants: () => number('FILTER_NAME', 'PORTTYPE_TCP', 'TYPE_PRINTER'),
    startDiscovery: async('startDiscovery', ['Map'], async () => {
      if (isSearching) refuse('ERR_ILLEGAL');
      isSearching = true;
      const devices = await listDevices();
      for (const listener of listeners) listener(devices);
    }),
    stopDiscovery: async('stopDiscovery', [], () => {
      if (!isSearching) refuse('ERR_ILLEGAL');
      isSearching = false;
    }),
    onDiscovery(listener) {
      listeners.add(listener);
      return { remove: () => void listeners.delete(listener) };
    },
  };
  return { EscPosPrinter, EscPosPrinterDiscovery };
};

const sunmiStates = { ready: 1, no_paper: 4, cover_open: 6, off: 505 };

/** @mitsuharu/react-native-sunmi-printer-library (SunmiPrinterLibraryModule.kt), whose printing service only Sunmi devices have. */
export const createFakeSunmi = ({ expo: { async }, fault, printers }: Given) => {
  const { sunmi: printer, readStatus } = printers;
  let isBound = false;
  let buffer: (() => unknown)[] | undefined;

  const needService = () => {
    if (!isBound) throw new Error('PrinterService is disabled because InnerPrinter is not connected.');
  };
  const add = (step: () => unknown) => {
    needService();
    if (!buffer) fault('The receipt is printed piece by piece');
    buffer?.push(step);
    return true;
  };

  const SunmiPrinterLibrary: SunmiPrinting = {
    connect: async('connect', [], async () => {
      if (!(await printer.hasPrinter())) throw new Error('native#connect() is failed.');
      isBound = true;
      return true;
    }),
    updatePrinterState: async('updatePrinterState', [], () => {
      needService();
      return sunmiStates[readStatus('sunmi')];
    }),
    enterPrinterBuffer: async('enterPrinterBuffer', ['Boolean'], () => {
      needService();
      buffer = [];
      return true;
    }),
    exitPrinterBuffer: async('exitPrinterBuffer', ['Boolean'], async () => {
      needService();
      const steps = buffer ?? [];
      buffer = undefined;
      return Promise.all(steps.map((step) => step())).then(
        () => '0 printed',
        () => '1 failed',
      );
    }),
    setAlignment: async('setAlignment', ['String'], (align: string) => {
      const code = ['left', 'center', 'right'].indexOf(align);
      if (code < 0) throw new Error('native#setAlignment is failed. key is incorrect.');
      return add(() => printer.setAlignmentNoWait(code as Align));
    }),
    setFontSize: async('setFontSize', ['Double'], (size: number) => add(() => printer.setFontSizeNoWait(size))),
    printOriginalText: async('printOriginalText', ['String'], (text: string) =>
      add(() => printer.printOriginalTextNoWait(`${text}\n`)),
    ),
    printBitmapBase64Custom: async(
      'printBitmapBase64Custom',
      ['String', 'Int', 'Int'],
      (png: string, width: number) => {
        const size = readSize(png);
        // The library uses an integer division.
        const height = Math.trunc(width / size.width) * size.height;
        if (height === 0) throw new Error('native#printBitmapBase64Custom is failed. width and height must be > 0');
        return add(() => printer.printBitmapNoWait(png, width, height));
      },
    ),
    sendRAWData: async('sendRAWData', ['String'], (bytes: string) => add(() => printer.sendRAWDataNoWait(bytes))),
  };
  return { SunmiPrinterLibrary };
};

export const printers = (tablet: Tablet) => ({
  modules: { ...createFakeSunmi(tablet), ...(tablet.hasEpsonLibrary && createFakeEpson(tablet)) },
});
