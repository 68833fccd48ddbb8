export interface OutgoingFile {
  name: string;
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}

/** Reads files of any kind and prepares them for upload. */
export interface OutgoingFiles {
  /** Reads a file of the app, a picked picture, or a file shared by another app. Rejects when there is none. */
  read(address: string): Promise<Uint8Array<ArrayBuffer>>;
  addToForm(form: FormData, field: string, file: OutgoingFile): void;
}
