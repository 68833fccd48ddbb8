import { RETRACTED_MARKER } from '@/foundation/masking/markers';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import type { RootState } from '@/rdx/allReducers';

/** Of each slice. A kitchen at its busiest has a few thousand. */
const MOST_MEMBERS = 20_000;

/** These records are withheld whole, whatever they hold. */
const withholdRecords = ({ session, accountRecovery, ...others }: RootState) => {
  const { generateAccountState } = accountRecovery;
  return {
    ...others,
    session: { generic: session.generic, credentials: RETRACTED_MARKER },
    accountRecovery: {
      ...accountRecovery,
      generateAccountState: { ...generateAccountState, ...(generateAccountState.data && { data: RETRACTED_MARKER }) },
    },
  };
};

/** A copy of the state without its secrets, made slice by slice. */
export function* getRetractedStoreState(state: RootState) {
  const copy: Record<string, unknown> = {};
  for (const [name, slice] of Object.entries(withholdRecords(state))) {
    copy[name] = maskSecrets(slice, MOST_MEMBERS);
    yield;
  }
  return copy;
}
