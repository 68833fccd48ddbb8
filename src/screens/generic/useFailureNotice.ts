import { useState } from 'react';

/** Whether to show that a request has failed. Forms dismiss the message on the next edit, until another request fails. */
export const useFailureNotice = (failure: unknown) => {
  const [dismissed, setDismissed] = useState<unknown>();
  return { isShown: Boolean(failure) && failure !== dismissed, dismiss: () => setDismissed(failure) };
};
