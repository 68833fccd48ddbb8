export interface OutgoingFile {
  name: string;
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}

/** Files of any kind on their way out of the device. */
export interface OutgoingFiles {
  /** The content of a file of the app's own, of a picked picture, or of what another app lends. Fails when there is none. */
  read(address: string): Promise<Uint8Array<ArrayBuffer>>;
  addToForm(form: FormData, field: string, file: OutgoingFile): void;
}
