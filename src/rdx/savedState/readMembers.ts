import { fits, type Schema } from '@/api/contract/schema';
import { isRecord } from '@/foundation/collections/guards';

/** The schema that each member must match to be restored from the last run. */
export type SavedFields<State> = { [Member in keyof State]-?: Schema };

export interface Reading<State extends object = object> {
  state: State;
  /** Names of the members that were damaged. */
  lost: string[];
}

/**
 * Merges the valid members of the saved state into the defaults. A missing member isn't counted as damaged, because an earlier
 * version of the app may have saved the state.
 */
export const readMembers = <State extends object>(
  saved: unknown,
  defaults: State,
  fields: SavedFields<State>,
): Reading<State> => {
  if (!isRecord(saved)) return { state: defaults, lost: Object.keys(defaults) };
  const present = Object.entries<Schema>(fields).filter(([name]) => saved[name] !== undefined);
  const isSound = ([name, schema]: [string, Schema]) => fits(schema, saved[name]);
  const sound = Object.fromEntries(present.filter(isSound).map(([name]) => [name, saved[name]]));
  return { state: { ...defaults, ...sound }, lost: present.filter((entry) => !isSound(entry)).map(([name]) => name) };
};
