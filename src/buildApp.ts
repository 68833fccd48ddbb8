import { createAppServices } from './createAppServices';
import { type AppRecord, createAppStore } from './createAppStore';
import { initDeps } from './initDeps';

const untilRestored = ({ persistor }: AppRecord) =>
  new Promise<void>((resolve) => {
    const check = () => {
      if (!persistor.getState().bootstrapped) return;
      stop();
      resolve();
    };
    const stop = persistor.subscribe(check);
    check();
  });

/** The store and its services, ready to be used: what the last run kept is in place, and everything is connected. */
export const buildApp = async () => {
  const record = createAppStore(await createAppServices());
  await untilRestored(record);
  await initDeps(record);
  return record;
};
