import { requireOptionalNativeModule } from 'expo';
import type { ScreenCapture } from './contract';

interface ScreenshottyModule {
  capture(options: { format: 'png'; quality: number; result: 'tmpfile' }): Promise<string>;
}

interface ShareAttachmentsModule {
  present(options: object): Promise<unknown>;
  clean(): Promise<void>;
}

/** The app's own Android modules; absent from builds without them. */
const getModule = <Module>(name: string) => {
  const module = requireOptionalNativeModule<Module>(name);
  if (!module) throw new Error(`${name} is not part of this build`);
  return module;
};

export const screenCapture: ScreenCapture = {
  captureScreen: async ({ quality = 1 } = {}) =>
    getModule<ScreenshottyModule>('ScreenshottyModule').capture({ format: 'png', quality, result: 'tmpfile' }),
  share: async (options) => getModule<ShareAttachmentsModule>('ShareAttachmentsModule').present(options),
  cleanTemporaryShareFiles: async () => getModule<ShareAttachmentsModule>('ShareAttachmentsModule').clean(),
};
