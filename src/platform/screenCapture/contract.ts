/** Pictures of the screen, and files handed to other apps. Each call fails where the device has no such thing. */
export interface ScreenCapture {
  /** Gives the address of a temporary PNG file. Quality goes from 0 to 1, which it is when left out. */
  captureScreen(options?: { quality?: number }): Promise<string>;
  share(options: object): Promise<unknown>;
  cleanTemporaryShareFiles(): Promise<void>;
}
