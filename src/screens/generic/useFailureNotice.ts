import { useState } from 'react';

/** Whether a failed request is still to be told: whoever edits the form has read of it. */
export const useFailureNotice = (failure: unknown) => {
  const [dismissed, setDismissed] = useState<unknown>();
  return { isShown: Boolean(failure) && failure !== dismissed, dismiss: () => setDismissed(failure) };
};
