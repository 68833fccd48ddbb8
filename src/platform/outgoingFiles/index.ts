import { File } from 'expo-file-system';
import type { OutgoingFiles } from './contract';

export const outgoingFiles: OutgoingFiles = {
  read: (address) => new File(address).bytes(),
  addToForm(form, field, { name, type, bytes }) {
    // React Native can't create blobs from bytes. The HTTP client accepts objects with `bytes()`, although the type forbids them.
    Reflect.apply(form.append, form, [field, { name, type, bytes: async () => bytes }]);
  },
};
