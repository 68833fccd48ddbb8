/*
 * Looks up a provider's triggered actions and converts them for the API. Expiry is never stored
 * but worked out from the creation time at each call, so no timer has to mark old actions.
 */
import type { TriggeredAction } from '../../src/api/contract/records/notifications';
import { Refusal } from '../Refusal';
import type { Provider, TriggeredActionState } from '../state/Provider';

const EXPIRES_AFTER = 900;

/**
 * The limit itself counts as expired: an action created at 1000 is open at 1899 and expired at
 * 1900.
 */
const isExpired = (action: TriggeredActionState, now: number) => now >= action.createdAt + EXPIRES_AFTER;

/**
 * Finds expired actions too, and returns the stored object, so changes to it last.
 */
export const findAction = ({ triggeredActions }: Provider, id: number) => {
  const action = triggeredActions.find((known) => known.id === id);
  if (!action) throw new Refusal('NOT_EXISTS');
  return action;
};

/** Polls announce an action until its details were fetched, so that clients don't miss it when a response is lost. */
export const openActionIds = ({ triggeredActions }: Provider, now: number) =>
  triggeredActions.filter((action) => !action.wasFetched && !isExpired(action, now)).map(({ id }) => id);

export const toTriggeredAction = (action: TriggeredActionState, now: number): TriggeredAction => ({
  action_id: action.id,
  is_expired: isExpired(action, now),
  action_details: {
    type: action.type,
    ...(action.type === 'STATUS_SUGGESTION' && { suggested_status: 'busy' }),
    translated_title: action.title,
    translated_description: action.description,
  },
});
