import {
  type Fields,
  findProblems,
  fits,
  type RecordOf,
  type RecordSchema,
  record,
} from '../../src/api/contract/schema';
import type { Desk } from '../Desk';
import { Refusal } from '../Refusal';

/** Something that the operator may do; it is checked and offered alike in-process and over HTTP. */
export interface Action<F extends Fields = Fields, R = unknown> {
  request: RecordSchema<F>;
  run(request: RecordOf<F>, desk: Desk): R;
}

export const action = <const F extends Fields, R>(
  fields: F,
  run: (request: RecordOf<F>, desk: Desk) => R,
): Action<F, R> => ({ request: record(fields), run });

export const runAction = <F extends Fields, R>(one: Action<F, R>, request: unknown, desk: Desk): R => {
  if (fits(one.request, request)) return one.run(request, desk);
  throw new Refusal('INVALID_REQUEST', { validation_errors: findProblems(one.request, request) });
};
