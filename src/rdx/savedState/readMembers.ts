import { fits, type Schema } from '@/api/contract/schema';
import { isRecord } from '@/foundation/collections/guards';

/** What each member must look like to be taken over from the last run. */
export type SavedFields<State> = { [Member in keyof State]-?: Schema };

export interface Reading<State extends object = object> {
  state: State;
  /** Names of the members that were damaged. */
  lost: string[];
}

/**
 * The defaults, with every sound member of what was saved laid over them. A member that is missing is no damage: an
 * earlier version of the app did not have it.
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
