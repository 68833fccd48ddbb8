import { type PropsWithChildren, useSyncExternalStore } from 'react';
import type { CurrentIntl } from './CurrentIntl';
import { IntlContext } from './useIntl';

/** The component around the whole interface that gives every screen the formatter of the current language. */
export const createRemoteIntlProvider = (intl: CurrentIntl) =>
  function RemoteIntlProvider({ children }: PropsWithChildren) {
    return <IntlContext value={useSyncExternalStore(intl.subscribe, intl.get)}>{children}</IntlContext>;
  };
