interface OnPaper {
  align: 'left' | 'center' | 'right';
}

/** One step of a job for a printer made of software. Sizes are in dots; eight dots are a millimetre. */
export type PaperCommand =
  | { type: 'feed' /** May be a fraction. */; lines: number }
  | (PaperStyle & { type: 'text' /** Printed as it is; a line ends at its line break. */; text: string })
  | (OnPaper & {
      type: 'image';
      width: number;
      height: number;
      /** An image that the printer holds… */
      name?: string;
      /** …or a PNG in Base64. */
      png?: string;
    });

/** How the text that follows is to look. */
export interface PaperStyle extends OnPaper {
  bold: boolean;
  underline: boolean;
  /** Of each letter. */
  width: number;
  height: number;
}

export const toPaperAlign = (code: 0 | 1 | 2) => (['left', 'center', 'right'] as const)[code];

interface ListedPrinter {
  name: string;
  target: string;
}

export interface PrintServer {
  /** Fails when nothing at that address knows of printers. */
  list(): Promise<ListedPrinter[]>;
  /** Ends when the paper is out. */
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

/** The sandbox platform has printers made of software; any other platform answers that there are none. */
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
