import { requestLogout } from '../../../../src/rdx/transientSession/slice';
import type { Errand } from '../Errands';

/** The next shift signs in anew, whatever is on the stove. */
export const signOut: Errand = async ({ tap }) => tap(requestLogout({ shouldResetToken: true }));
