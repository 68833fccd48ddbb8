/*
 * Lists the states that an app version can have.
 */
import { inCapitals, type ValueOf } from './named';

export const AppVersionState = inCapitals('ok', 'deprecated', 'disabled');
export type AppVersionState = ValueOf<typeof AppVersionState>;
