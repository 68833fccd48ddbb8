import type { Action } from '@reduxjs/toolkit';
import { filter, type OperatorFunction } from 'rxjs';

/** Whatever makes actions of one type: the creators of Redux Toolkit carry that type and recognise their own. */
export interface Creator<Made extends Action = Action> {
  type: string;
  match(action: unknown): action is Made;
}

export type Creators<Made extends Action = Action> = Creator<Made> | readonly Creator<Made>[];

export const matches = <Made extends Action>(creators: Creators<Made>, action: Action): action is Made =>
  [creators].flat().some((creator) => creator.type === action.type);

/** Lets only the actions of the given creators pass. */
export const actionFilter = <Made extends Action>(creators: Creators<Made>): OperatorFunction<Action, Made> =>
  filter((action: Action): action is Made => matches(creators, action));
