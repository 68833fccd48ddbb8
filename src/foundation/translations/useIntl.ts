import { createContext, useContext } from 'react';
import { config } from '@/config';
import { createMessageFormatter } from './createMessageFormatter';

/** The formatter of everything on screen. What is drawn outside the provider speaks English. */
export const IntlContext = createContext(createMessageFormatter(config.defaultLocale));

/** The message formatter of the current language; a change of language draws the caller anew. */
export const useIntl = () => useContext(IntlContext);
