interface Aligned {
  align: 'left' | 'center' | 'right';
}

/** One command of a job for a simulated printer. Sizes are in dots; eight dots are a millimetre. */
export type PaperCommand =
  | { type: 'feed' /** May be a fraction. */; lines: number }
  | (PaperStyle & { type: 'text' /** Printed as it is; a line ends at its line break. */; text: string })
  | (Aligned & {
      type: 'image';
      width: number;
      height: number;
      /** The name of an image that is stored in the printer. All other images are sent as `png`. */
      name?: string;
      /** In Base64. */
      png?: string;
    });

/** The style of the text that follows. */
export interface PaperStyle extends Aligned {
  bold: boolean;
  underline: boolean;
  /** Size of each letter. */
  width: number;
  height: number;
}

export const toPaperAlign = (code: 0 | 1 | 2) => (['left', 'center', 'right'] as const)[code];

interface ListedPrinter {
  name: string;
  target: string;
}

export interface PrintServer {
  /** Rejects when the server can't be reached. */
  list(): Promise<ListedPrinter[]>;
  /** Resolves when the job is printed. */
  print(target: string, commands: PaperCommand[], signal?: AbortSignal): Promise<void>;
}

const isListedPrinter = (entry: unknown): entry is ListedPrinter =>
  typeof entry === 'object' &&
  entry !== null &&
  'name' in entry &&
  typeof entry.name === 'string' &&
  'target' in entry &&
  typeof entry.target === 'string';

const readReason = async (response: Response) => {
  const reply = await response.json().catch(() => null);
  return typeof reply?.message === 'string' ? reply.message : `The printer refused the job (${response.status})`;
};

/** The sandbox platform has simulated printers. On any other platform the list is empty. */
export const openPrintServer = (origin: string): PrintServer => ({
  async list() {
    const response = await fetch(`${origin}/sandbox/printers`, { cache: 'no-store' });
    if (!response.ok) return [];
    const { printers } = await response.json();
    return Array.isArray(printers) ? printers.filter(isListedPrinter) : [];
  },
  async print(target, commands, signal) {
    const response = await fetch(`${origin}/sandbox/printers/jobs`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ target, commands }),
      signal,
    });
    if (!response.ok) throw new Error(await readReason(response));
  },
});
