const requests = [
  'GET_PROVIDER_INFOS',
  'UPDATE_PROVIDER_AVAILABILITY',
  'GET_PROFILE',
  'SET_PROFILE',
  'FETCH_PROVIDER_INACTIVE_STATE_REASON',
  'HALT_PROVIDER_OPERATIONS',
] as const;

const events = [
  'FINISH_PROVIDER_AVAILABILITY_TRANSITION',
  'HIDE_PROVIDER_INACTIVE_MODAL',
  'SHOW_DEFAULT_INACTIVE_CHANGE_REASONS',
  'SHOW_PROVIDER_INACTIVE_MODAL',
  'SHOW_MULTI_PROVIDER_AVAILABILITY_MODAL',
  'TRY_TO_SHOW_PROVIDER_INACTIVE_REMINDER',
  'SET_SCHEDULED_STATUS_TO_ACTIVE_TIMESTAMP',
  'PROVIDER_AVAILABILITY_STATE_CHANGE',
] as const;

type Name = `${(typeof requests)[number]}_${'START' | 'SUCCESS' | 'FAILURE'}` | (typeof events)[number];

/**
 * The suffixes are repeated in `Name`, and the cast below hides a mismatch, so change both
 * together.
 */
const names = [...requests.flatMap((name) => [`${name}_START`, `${name}_SUCCESS`, `${name}_FAILURE`]), ...events];

/** The types of the provider actions by name, for code that compares action types. */
export const ProviderActionsTypes = Object.fromEntries(names.map((name) => [name, `@provider/${name}`])) as {
  readonly [N in Name]: `@provider/${N}`;
};
