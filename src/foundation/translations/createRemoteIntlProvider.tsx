import { type PropsWithChildren, useSyncExternalStore } from 'react';
import type { CurrentIntl } from './CurrentIntl';
import { IntlContext } from './useIntl';

/** Creates the component that provides the message formatter of the current language to all screens. */
export const createRemoteIntlProvider = (intl: CurrentIntl) =>
  function RemoteIntlProvider({ children }: PropsWithChildren) {
    return <IntlContext value={useSyncExternalStore(intl.subscribe, intl.get)}>{children}</IntlContext>;
  };
