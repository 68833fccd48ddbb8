import { useState } from 'react';
import { useMount } from '@/foundation/react/useMount';
import { handleJSError } from '@/services/exitApp/crashHandlers';
import { buildApp } from './buildApp';
import type { AppRecord } from './createAppStore';

/** One record for the whole process: a second display of the root component finds everything in place. */
let building: Promise<AppRecord> | undefined;

/** The store and its services, once they are ready to be used. A failure counts as a crash: nobody may be there to help. */
export const useCreateAppSingletonStore = () => {
  const [record, setRecord] = useState<AppRecord>();
  useMount(() => {
    building ??= buildApp();
    building.then(setRecord, (error) => handleJSError(error, true));
  });
  return record;
};
