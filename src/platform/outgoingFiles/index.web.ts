import { files } from '../files';
import type { OutgoingFiles } from './contract';

/** Pictures have addresses that the browser itself can read. */
const isOfBrowser = (address: string) => /^(blob|data):/.test(address);

export const outgoingFiles: OutgoingFiles = {
  async read(address) {
    if (!isOfBrowser(address)) return new TextEncoder().encode(await files.read(address));
    return new Uint8Array(await (await fetch(address)).arrayBuffer());
  },
  addToForm: (form, field, { name, type, bytes }) => form.append(field, new Blob([bytes], { type }), name),
};
