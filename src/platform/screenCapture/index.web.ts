import type { ScreenCapture } from './contract';

const refuse = (what: string) => async (): Promise<never> => {
  throw new Error(`Not available: a page can't ${what}`);
};

export const screenCapture: ScreenCapture = {
  captureScreen: refuse('photograph itself'),
  share: refuse('hand files to other apps'),
  cleanTemporaryShareFiles: async () => {},
};
