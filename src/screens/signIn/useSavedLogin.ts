import { useCallback, useEffect, useRef, useState } from 'react';
import { useMount } from '@/foundation/react/useMount';
import type { Credentials } from '@/rdx/session/types';
import { useIsMounted } from '@/screens/generic/useIsMounted';
import { useIsOver } from '@/screens/generic/useTimeout';
import { retrieveCredentials } from '@/services/credentials/credentialStore';

const LONGEST_WAIT_IN_MS = 1000;

let early: Credentials | undefined;
let isFirstScreen = true;

/** So that the first login screen shows with its fields, and not with a spinner first. A later one may have a newer login. */
export const readSavedLoginEarly = async () => {
  const login = await retrieveCredentials();
  if (isFirstScreen) early = login;
};

const takeEarly = () => {
  const login = early;
  early = undefined;
  isFirstScreen = false;
  return login;
};

/**
 * What stands in the two fields of the login, at first the login that worked last. One that is read late replaces nothing
 * that was typed meanwhile; `isRenewed` reads it again, and then it does.
 */
export const useSavedLogin = (isRenewed: boolean) => {
  const [known] = useState(takeEarly);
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
  const hasWaited = useIsOver(LONGEST_WAIT_IN_MS);

  const type = (change: Partial<Credentials>) => {
    hasTyped.current = true;
    setLogin((current) => ({ ...current, ...change }));
  };
  return { login, isLoading: isLoading && !hasWaited, type };
};
