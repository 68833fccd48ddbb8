import {
  type Fields,
  findProblems,
  fits,
  type RecordOf,
  type RecordSchema,
  record,
} from '../../src/api/contract/schema';
import { Refusal } from '../Refusal';
import type { SandboxContext } from '../SandboxContext';

/** Something that the operator can do. Tests call it in-process, the operator's page over HTTP; both are validated. */
export interface Action<F extends Fields = Fields, R = unknown> {
  request: RecordSchema<F>;
  run(request: RecordOf<F>, context: SandboxContext): R;
}

export const action = <const F extends Fields, R>(
  fields: F,
  run: (request: RecordOf<F>, context: SandboxContext) => R,
): Action<F, R> => ({ request: record(fields), run });

export const runAction = <F extends Fields, R>(one: Action<F, R>, request: unknown, context: SandboxContext): R => {
  if (fits(one.request, request)) return one.run(request, context);
  throw new Refusal('INVALID_REQUEST', { validation_errors: findProblems(one.request, request) });
};
