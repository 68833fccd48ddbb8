import type { Action } from '@reduxjs/toolkit';
import type { Observable } from 'rxjs';
import { actionFilter, type Creators } from './actionFilter';

interface Triple {
  success: { type: string };
  failure: { type: string };
}

export const createFromAsyncAction = <Made extends Action>(action$: Observable<Action>, creators: Creators<Made>) =>
  action$.pipe(actionFilter(creators));

export const isAsyncActionSuccess = ({ success }: Triple, action: Action) => action.type === success.type;

export const isAsyncActionFailed = ({ failure }: Triple, action: Action) => action.type === failure.type;
