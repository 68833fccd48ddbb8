/** Takes screenshots and shares files with other apps. Calls reject where the device doesn't support that. */
export interface ScreenCapture {
  /** Resolves to the address of a temporary PNG file. Quality: from 0 to 1, which is the default. */
  captureScreen(options?: { quality?: number }): Promise<string>;
  share(options: object): Promise<unknown>;
  cleanTemporaryShareFiles(): Promise<void>;
}
