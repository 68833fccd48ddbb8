// Loaded at start, before anything writes a date, a number or a plural.
import { completeIntl } from './intl/completeIntl';

completeIntl(Intl);
