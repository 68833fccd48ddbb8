import type { Action } from '@reduxjs/toolkit';
import { filter, type OperatorFunction } from 'rxjs';

/** Whatever makes actions of one type: the creators of Redux Toolkit carry that type and recognise their own. */
export interface Creator<Made extends Action = Action> {
  type: string;
  match(action: unknown): action is Made;
}

export type Creators<Made extends Action = Action> = Creator<Made> | readonly Creator<Made>[];

/** Lets only the actions of the given creators pass. Quick, since every handler asks it of every action. */
export const actionFilter = <Made extends Action>(creators: Creators<Made>): OperatorFunction<Action, Made> => {
  const types = new Set([creators].flat().map(({ type }) => type));
  return filter((action: Action): action is Made => types.has(action.type));
};
