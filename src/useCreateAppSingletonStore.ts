import { useState } from 'react';
import { useMount } from '@/foundation/react/useMount';
import { handleJSError } from '@/services/exitApp/crashHandlers';
import { getApp, getBuiltApp } from './getApp';

/** The store and its services, once they are ready to be used. A failure counts as a crash: nobody may be there to help. */
export const useCreateAppSingletonStore = () => {
  const [record, setRecord] = useState(getBuiltApp);
  useMount(() => {
    getApp().then(setRecord, (error) => handleJSError(error, true));
  });
  return record;
};
