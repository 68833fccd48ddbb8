import { useState } from 'react';
import { useMount } from '@/foundation/react/useMount';
import { createAppServices } from './createAppServices';
import { type AppRecord, createAppStore } from './createAppStore';
import { initDeps } from './initDeps';

/** One record for the whole process: a second display of the root component finds everything in place. */
let building: Promise<AppRecord> | undefined;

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

const build = async () => {
  const record = createAppStore(await createAppServices());
  await untilRestored(record);
  await initDeps(record);
  return record;
};

/** The store and its services, once they are ready to be used. */
export const useCreateAppSingletonStore = () => {
  const [record, setRecord] = useState<AppRecord>();
  useMount(() => {
    building ??= build();
    building.then(setRecord);
  });
  return record;
};
