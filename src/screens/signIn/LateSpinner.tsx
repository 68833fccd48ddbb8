import { useCallback, useState } from 'react';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { useTimeout } from '@/screens/generic/useTimeout';
import { Spinner } from '@/uikit/Spinner/Spinner';

const PATIENCE_IN_MS = 2000;

/** Nothing for as long as nobody would wonder, then a sign that the app is at work. */
export const LateSpinner = () => {
  const [isDue, setIsDue] = useState(false);
  useTimeout(
    useCallback(() => setIsDue(true), []),
    PATIENCE_IN_MS,
  );
  return <CenteringContainer>{isDue && <Spinner size={48} />}</CenteringContainer>;
};
