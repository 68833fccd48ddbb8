import { useContext } from 'react';
import { IntlContext } from './IntlContext';

/** The message formatter of the current language; a change of language draws the caller anew. */
export const useIntl = () => useContext(IntlContext);
