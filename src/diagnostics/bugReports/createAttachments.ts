/*
 * Builds the attachments of a bug report and later turns each into the bytes to send. Creating
 * them only notes addresses and serializes objects; content behind a `uri` is read when a backend
 * calls `readAttachment`. Masking happens there as well, so the unmasked text stays in the
 * attachment object until then.
 */
import { maskText } from '@/foundation/masking/maskText';
import { runInChunks } from '@/foundation/runInChunks';
import { outgoingFiles } from '@/platform/outgoingFiles';
import type { OutgoingFile } from '@/platform/outgoingFiles/contract';
import { randomness } from '@/platform/randomness';
import type { BugReportAttachment } from './types';

/** Chunks of a log file, in characters. */
const CHUNK_LENGTH = 20_000;

/** Masks a log file in chunks, because it takes long. Chunks end with a line, since no secret spans two lines. */
function* maskLines(text: string) {
  const masked: string[] = [];
  for (let start = 0; start < text.length; ) {
    // The search starts 20,000 characters ahead, so a longer line stays whole. With a line break
    // at 20,010, the first chunk ends before it and the second begins with it. The chunks can
    // therefore be joined without a separator.
    const lineEnd = text.indexOf('\n', start + CHUNK_LENGTH);
    const end = lineEnd < 0 ? text.length : lineEnd;
    masked.push(maskText(text.slice(start, end)));
    start = end;
    yield;
  }
  return masked.join('');
}

const isText = (type: string) => type.startsWith('text/') || type === 'application/json';

/**
 * A `uri` wins over a `string`. An empty string is valid content and gives zero bytes; only a
 * missing one throws.
 */
const readContent = async ({ uri, string, name }: BugReportAttachment) => {
  if (uri) return outgoingFiles.read(uri);
  if (string === undefined) throw new Error(`Nothing is in the attachment ${name}`);
  return new TextEncoder().encode(string);
};

/** Reads an attachment for sending: texts without their secrets, anything else unchanged. */
export const readAttachment = async (attachment: BugReportAttachment): Promise<OutgoingFile> => {
  const { name, type } = attachment;
  const bytes = await readContent(attachment);
  // Other types must skip the decoding below, which would replace bytes that aren't valid UTF-8
  // and so damage a picture.
  if (!isText(type)) return { name, type, bytes };
  const masked = await runInChunks(maskLines(new TextDecoder().decode(bytes)));
  return { name, type, bytes: new TextEncoder().encode(masked) };
};

interface Sources {
  screenshotUris?: readonly string[];
  logFilePaths?: readonly string[];
  storeState?: unknown;
  deviceInfo?: unknown;
}

const LETTERS = 'abcdefghijklmnopqrstuvwxyz';

/**
 * Ten random letters keep file names of different reports apart. A byte of 30 gives 30 % 26 = 4,
 * an 'e'.
 */
const makeId = () => [...randomness.getRandomBytes(10)].map((byte) => LETTERS[byte % LETTERS.length]).join('');

const toJsonAttachment = (name: string, content: unknown): BugReportAttachment => ({
  string: JSON.stringify(content, null, 2),
  type: 'application/json',
  name: `${name}-${makeId()}.json`,
  group: 'extra',
});

/** Creates the attachments of a bug report. */
export const createAttachments = ({
  screenshotUris = [],
  logFilePaths = [],
  storeState,
  deviceInfo,
}: Sources): BugReportAttachment[] => [
  ...screenshotUris.map((uri, index) => ({
    uri,
    type: 'image/png',
    name: `screenshot-${index + 1}-${makeId()}.png`,
    group: 'screenshots' as const,
  })),
  ...logFilePaths.map((uri, index) => ({
    uri,
    type: 'text/plain',
    name: `log-${index + 1}-${makeId()}.txt`,
    group: 'logs' as const,
  })),
  ...(storeState ? [toJsonAttachment('redux-store', storeState)] : []),
  ...(deviceInfo ? [toJsonAttachment('device-info', deviceInfo)] : []),
];

/** Returns a data URL that contains the text. */
export const base64DataUrlFromDataString = (text: string) => {
  // `btoa` accepts only characters up to 255, so each UTF-8 byte becomes one character: 'é' turns
  // into two.
  const bytes = Array.from(new TextEncoder().encode(text), (byte) => String.fromCharCode(byte));
  return `data:text/plain;base64,${btoa(bytes.join(''))}`;
};
