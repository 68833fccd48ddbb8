import { createContext } from 'react';
import { config } from '@/config';
import { createMessageFormatter } from './createMessageFormatter';

/** The formatter of everything on screen. What is drawn outside the provider speaks English. */
export const IntlContext = createContext(createMessageFormatter(config.defaultLocale));
