import { useCallback, useEffect, useRef, useState } from 'react';
import { useMount } from '@/foundation/react/useMount';
import type { Credentials } from '@/rdx/session/types';
import { useIsMounted } from '@/screens/generic/useIsMounted';
import { useHasElapsed } from '@/screens/generic/useTimeout';
import { retrieveCredentials } from '@/services/credentials/credentialStore';

const MAX_WAIT_IN_MS = 1000;

let preloaded: Credentials | undefined;
let isFirstScreen = true;

/** Lets the first login screen start without a spinner. Later ones read the login again, because it may have changed. */
export const preloadSavedLogin = async () => {
  const login = await retrieveCredentials();
  if (isFirstScreen) preloaded = login;
};

const takePreloaded = () => {
  const login = preloaded;
  preloaded = undefined;
  isFirstScreen = false;
  return login;
};

/**
 * The texts of the login fields, which start with the saved login. If reading it takes long, it does not replace what staff
 * have typed in the meantime. When `isRenewed` is set, it is read again and replaces everything.
 */
export const useSavedLogin = (isRenewed: boolean) => {
  const [known] = useState(takePreloaded);
  const [login, setLogin] = useState<Credentials>(known ?? { username: '', password: '' });
  const [isLoading, setIsLoading] = useState(!known);
  const hasTyped = useRef(false);
  const isMounted = useIsMounted();

  const read = useCallback(
    async (replacesTyped: boolean) => {
      const saved = await retrieveCredentials();
      if (!isMounted()) return;
      if (replacesTyped || !hasTyped.current) setLogin(saved);
      setIsLoading(false);
    },
    [isMounted],
  );
  useMount(() => {
    if (!known) read(false);
  });
  useEffect(() => {
    if (isRenewed) read(true);
  }, [isRenewed, read]);
  const hasWaited = useHasElapsed(MAX_WAIT_IN_MS);

  const type = (change: Partial<Credentials>) => {
    hasTyped.current = true;
    setLogin((current) => ({ ...current, ...change }));
  };
  return { login, isLoading: isLoading && !hasWaited, type };
};
