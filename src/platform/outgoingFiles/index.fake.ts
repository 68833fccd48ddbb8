import { files } from '../files/index.fake';
import type { OutgoingFiles } from './contract';

interface FakeOutgoingFiles extends OutgoingFiles {
  /** Content by address. Other addresses are read from the fake files of the app. */
  pictures: Map<string, Uint8Array<ArrayBuffer>>;
}

export const outgoingFiles: FakeOutgoingFiles = {
  pictures: new Map(),
  read: async (address) => outgoingFiles.pictures.get(address) ?? new TextEncoder().encode(await files.read(address)),
  addToForm: (form, field, { name, type, bytes }) => form.append(field, new Blob([bytes], { type }), name),
};
