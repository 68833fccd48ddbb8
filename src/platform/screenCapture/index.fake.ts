import type { ScreenCapture } from './contract';

export const screenCapture: ScreenCapture = {
  captureScreen: async () => 'file:///cache/screen.png',
  share: async () => undefined,
  cleanTemporaryShareFiles: async () => {},
};
