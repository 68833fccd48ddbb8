import { files } from '../files';
import type { OutgoingFiles } from './contract';

/** Picked pictures have blob: or data: addresses, which `fetch` can read. */
const isPicture = (address: string) => /^(blob|data):/.test(address);

export const outgoingFiles: OutgoingFiles = {
  async read(address) {
    if (!isPicture(address)) return new TextEncoder().encode(await files.read(address));
    return new Uint8Array(await (await fetch(address)).arrayBuffer());
  },
  addToForm: (form, field, { name, type, bytes }) => form.append(field, new Blob([bytes], { type }), name),
};
