// Loaded at the start, before any date, number or plural is formatted.
import { completeIntl } from './intl/completeIntl';

completeIntl(Intl);
