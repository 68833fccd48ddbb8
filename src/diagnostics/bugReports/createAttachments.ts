import { randomness } from '@/platform/randomness';
import type { BugReportAttachment } from './types';

interface Sources {
  screenshotUris?: readonly string[];
  logFilePaths?: readonly string[];
  storeState?: unknown;
  deviceInfo?: unknown;
}

const LETTERS = 'abcdefghijklmnopqrstuvwxyz';

const makeId = () => [...randomness.getRandomBytes(10)].map((byte) => LETTERS[byte % LETTERS.length]).join('');

const toJsonAttachment = (name: string, content: unknown): BugReportAttachment => ({
  string: JSON.stringify(content, null, 2),
  type: 'application/json',
  name: `${name}-${makeId()}.json`,
  group: 'extra',
});

/** What goes along with a bug report. */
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

/** The text as an address that holds it. */
export const base64DataUrlFromDataString = (text: string) => {
  const bytes = Array.from(new TextEncoder().encode(text), (byte) => String.fromCharCode(byte));
  return `data:text/plain;base64,${btoa(bytes.join(''))}`;
};
