import { File } from 'expo-file-system';
import type { OutgoingFiles } from './contract';

export const outgoingFiles: OutgoingFiles = {
  read: (address) => new File(address).bytes(),
  addToForm(form, field, { name, type, bytes }) {
    // No blob can be made of bytes here. The client takes whatever gives its bytes, though its types don't say so.
    Reflect.apply(form.append, form, [field, { name, type, bytes: async () => bytes }]);
  },
};
