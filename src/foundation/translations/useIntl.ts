import { createContext, useContext } from 'react';
import { config } from '@/config';
import { createMessageFormatter } from './createMessageFormatter';

/** The message formatter of all screens. Components outside of the provider get English texts. */
export const IntlContext = createContext(createMessageFormatter(config.defaultLocale));

/** The message formatter of the current language. The component renders again when the language changes. */
export const useIntl = () => useContext(IntlContext);
