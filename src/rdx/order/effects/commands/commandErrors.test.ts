import { HttpStatusError, ServerResponseError } from '@/api/http/errors';
import { isNoOpStateTransitionError } from './commandErrors';

it.each([
  ['its code', new ServerResponseError({ code: 9019, message: 'Other' }, ''), true],
  ['its name', new ServerResponseError({ code: 1, message: 'DUPLICATE_STATE_TRANSITION' }, ''), true],
  ['another refusal', new ServerResponseError({ code: 9002, message: 'INVALID_TRANSITION' }, ''), false],
  ['a gateway', new HttpStatusError({ status: 502, headers: new Headers(), body: 'ALREADY_IN_THIS_STATE' }), false],
])('knows by %s whether a command was needless', (_case, error, expected) => {
  expect(isNoOpStateTransitionError(error)).toBe(expected);
});
