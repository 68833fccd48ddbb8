import type { EpsonModule } from './contract';

type PrintingConstants = Record<
  | 'ALIGN_CENTER'
  | 'ALIGN_LEFT'
  | 'ALIGN_RIGHT'
  | 'CUT_FEED'
  | 'LANG_MULTI'
  | 'MODEL_ANK'
  | 'PAPER_EMPTY'
  | 'PARAM_DEFAULT'
  | 'PRINTER_FALSE'
  | 'PRINTER_TRUE',
  number
>;

/** The module `EscPosPrinter` of react-native-esc-pos-printer, as far as it is used. */
export interface EpsonPrinting {
  /** Includes the error codes. */
  getConstants(): PrintingConstants;
  initWithPrinterDeviceName(target: string, deviceName: string, model: number): Promise<unknown>;
  connect(target: string, timeoutMs: number): Promise<unknown>;
  disconnect(target: string): Promise<unknown>;
  clearCommandBuffer(target: string): Promise<unknown>;
  getStatus(target: string): Promise<{ coverOpen: number; paper: number }>;
  addTextLang(target: string, language: number): Promise<unknown>;
  addTextAlign(target: string, align: number): Promise<unknown>;
  addTextSize(target: string, width: number, height: number): Promise<unknown>;
  addTextStyle(target: string, reverse: number, underline: number, bold: number, color: number): Promise<unknown>;
  addText(target: string, text: string): Promise<unknown>;
  addLineSpace(target: string, dots: number): Promise<unknown>;
  addFeedLine(target: string, lines: number): Promise<unknown>;
  addImage(
    target: string,
    source: { uri: string },
    width: number,
    color: number,
    mode: number,
    halftone: number,
    brightness: number,
    compress: number,
  ): Promise<unknown>;
  addCut(target: string, type: number): Promise<unknown>;
  sendData(target: string, timeoutMs: number): Promise<unknown>;
}

interface Device {
  target: string;
  deviceName: string;
  /** Only known for printers on the network. */
  macAddress?: string | null;
}

/** The module `EscPosPrinterDiscovery` of the same library. */
export interface EpsonDiscovery {
  getConstants(): Record<'FILTER_NAME' | 'PORTTYPE_TCP' | 'TYPE_PRINTER', number>;
  startDiscovery(filter: object): Promise<unknown>;
  stopDiscovery(): Promise<unknown>;
  /** Calls the listener with all printers found so far. */
  onDiscovery(listener: (devices: Device[]) => void): { remove(): void };
}

const SEARCH_MS = 10_000;
/** Together less than the time limit of a print job, so that a failing job ends here, with the printer's own reason. */
const DISCONNECT_MS = 12_000;
const CONNECT_MS = 10_000;
const PRINT_MS = 35_000;

const LINE_DOTS = 30;

const NO_ANSWER = 'The printer does not answer';
const OUT_OF_PAPER = 'The printer is out of paper';
const COVER_OPEN = 'The cover of the printer is open';

const reasons: Record<string, string> = {
  ERR_CONNECT: NO_ANSWER,
  ERR_NOT_FOUND: NO_ANSWER,
  ERR_TIMEOUT: NO_ANSWER,
  CODE_ERR_COVER_OPEN: COVER_OPEN,
  CODE_ERR_EMPTY: OUT_OF_PAPER,
};

const ignore = () => {};

const failAfter = (ms: number, reason: string) =>
  new Promise<never>((_, reject) => {
    setTimeout(() => reject(new Error(reason)), ms);
  });

/** An identifier has the target and the name, because connecting needs both. Targets contain no spaces. */
const toDevice = (identifier: string): Device => {
  const [target = '', ...name] = identifier.split(' ');
  return { target, deviceName: name.join(' ') };
};

/** Routers may give a printer another IP address, so those on the network are identified by their MAC address. */
const toLine = ({ target, deviceName, macAddress }: Device) => {
  const name = deviceName.replace(/[,\n]/g, ' ');
  const lastingTarget = macAddress ? target.replace(/^TCP:[\d.]+$/, `TCP:${macAddress}`) : target;
  return [name, ...new Set([`${lastingTarget} ${name}`, `${target} ${name}`])].join(',');
};

/** The library's errors only contain a number: an error code of its own, or a status code of the printer. */
const explain = (constants: object, { message }: Error): never => {
  const kind = message.includes('"code"') ? 'CODE_ERR' : 'ERR';
  const number = Number(/-?\d+/.exec(message)?.[0]);
  const found = Object.entries(constants).find(([name, value]) => name.startsWith(kind) && value === number);
  const name = found?.[0] ?? message;
  throw new Error(reasons[name] ?? `The printer failed: ${name}`);
};

interface Connection {
  identifier: string;
  target: string;
  printing: EpsonPrinting;
  constants: PrintingConstants;
}

/**
 * Implements the contract with Epson's own library. The getters load its native modules at their first use. `images` are
 * PNGs in Base64, by name. `mayUseBluetooth` tells whether the app has the permissions for it.
 */
export const createEpson = (
  getPrinting: () => EpsonPrinting,
  getDiscovery: () => EpsonDiscovery,
  images: Record<string, string>,
  mayUseBluetooth: () => Promise<boolean>,
): EpsonModule => {
  let connection: Connection | undefined;
  /** Pending disconnects by target. Until one has ended, further calls for the printer would block all native modules. */
  const disconnects = new Map<string, Promise<unknown>>();
  let endSearch: (printerInUse?: string) => void = ignore;

  const getConnection = () => {
    if (!connection) throw new Error('No printer is connected');
    return connection;
  };

  const startSearch = (discovery: EpsonDiscovery, isBluetoothAllowed: boolean) => {
    const { TYPE_PRINTER, FILTER_NAME, PORTTYPE_TCP } = discovery.getConstants();
    const filter = { deviceType: TYPE_PRINTER, epsonFilter: FILTER_NAME };
    const searchNetwork = () => discovery.startDiscovery({ ...filter, portType: PORTTYPE_TCP });
    // Without the permissions, a search everywhere can crash the app. While Bluetooth is off, the library refuses it.
    return isBluetoothAllowed ? discovery.startDiscovery(filter).catch(searchNetwork) : searchNetwork();
  };

  return {
    // Android needs it only to search for Bluetooth printers, not to connect to a known one.
    getIsLocationEnabled: async () => true,
    async startLookingForPrinter() {
      const discovery = getDiscovery();
      // A search left over from the app's last run would prevent this one.
      await discovery.stopDiscovery().catch(ignore);
      const isBluetoothAllowed = await mayUseBluetooth();
      if (connection) return toLine(toDevice(connection.identifier));
      let found: Device[] = [];
      const listener = discovery.onDiscovery((devices) => {
        found = devices;
      });
      const end = new Promise<string | undefined>((resolve) => {
        endSearch = resolve;
        setTimeout(resolve, SEARCH_MS);
      });
      try {
        await startSearch(discovery, isBluetoothAllowed);
        const printerInUse = await end;
        const lines = [...new Set(found.map(toLine))];
        const isFound = (identifier: string) => lines.some((line) => line.split(',').includes(identifier));
        if (printerInUse && !isFound(printerInUse)) lines.push(toLine(toDevice(printerInUse)));
        return lines.join('\n');
      } finally {
        endSearch = ignore;
        listener.remove();
        await discovery.stopDiscovery().catch(ignore);
      }
    },
    async connectPrinter(identifier) {
      const printing = getPrinting();
      const constants = printing.getConstants();
      const { target, deviceName } = toDevice(identifier);
      await Promise.race([disconnects.get(target), failAfter(DISCONNECT_MS, NO_ANSWER)]);
      connection = { identifier, target, printing, constants };
      endSearch(identifier);
      await printing.initWithPrinterDeviceName(target, deviceName, constants.MODEL_ANK);
      await printing.connect(target, CONNECT_MS).catch((error) => explain(constants, error));
      // Otherwise the rest of a failed job would be printed with this one.
      await printing.clearCommandBuffer(target);
      // Has to be the first command of a job. Older printers reject it, because they only support Latin letters.
      await printing.addTextLang(target, constants.LANG_MULTI).catch(ignore);
    },
    /** Doesn't wait for the library, which may never finish. Only the next job for this printer waits. */
    async disconnectPrinter() {
      if (!connection) return;
      const { target, printing } = connection;
      connection = undefined;
      disconnects.set(target, printing.disconnect(target).catch(ignore));
    },
    async addFeedLines(height) {
      const { target, printing } = getConnection();
      // Printers only feed whole lines, but the height of a line can be set.
      await printing.addLineSpace(target, Math.round(height * LINE_DOTS));
      await printing.addFeedLine(target, 1);
      await printing.addLineSpace(target, LINE_DOTS);
    },
    async setTextAlignment(align) {
      const { target, printing, constants } = getConnection();
      const { ALIGN_LEFT, ALIGN_CENTER, ALIGN_RIGHT } = constants;
      await printing.addTextAlign(target, ([ALIGN_LEFT, ALIGN_CENTER, ALIGN_RIGHT] as const)[align]);
    },
    async setTextStyle(bold, underline, scale) {
      const { target, printing, constants } = getConnection();
      const { PRINTER_FALSE: no, PRINTER_TRUE: yes, PARAM_DEFAULT } = constants;
      await printing.addTextStyle(target, no, underline ? yes : no, bold ? yes : no, PARAM_DEFAULT);
      await printing.addTextSize(target, scale, scale);
    },
    async addTextLines(lines) {
      const { target, printing } = getConnection();
      await printing.addText(target, lines.map((line) => `${line}\n`).join(''));
    },
    async addImage(name, width) {
      const { target, printing, constants } = getConnection();
      const { PARAM_DEFAULT: byDefault } = constants;
      const uri = `data:image/png;base64,${images[name]}`;
      await printing.addImage(target, { uri }, width, byDefault, byDefault, byDefault, byDefault, byDefault);
    },
    async printBuffer() {
      const ownConnection = getConnection();
      const { target, printing, constants } = ownConnection;
      // Some printers have no cutter.
      await printing.addCut(target, constants.CUT_FEED).catch(ignore);
      // A printer that can't print now gets no data: it might print it later, after staff have printed the receipt again.
      const { coverOpen, paper } = await printing.getStatus(target);
      if (coverOpen === constants.PRINTER_TRUE) throw new Error(COVER_OPEN);
      if (paper === constants.PAPER_EMPTY) throw new Error(OUT_OF_PAPER);
      if (ownConnection !== connection) throw new Error('The job has ended');
      await printing.sendData(target, PRINT_MS).catch((error) => explain(constants, error));
    },
  };
};
