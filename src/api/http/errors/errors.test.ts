/*
 * Checks how errors are recognised by the names along their prototype chain instead of by
 * `instanceof`. The first table tests the chain walk itself; the other two test the guards built
 * on it, which sort errors into "no response", "error response" and a given reason of the
 * platform.
 */
import { isHttpClientRequestError, isHttpClientResponseError, isPlatformError } from './guards';
import { HttpErrorUtils } from './HttpErrorUtils';
import { HttpStatusError, NonTarvResponseError, ServerResponseError, ValidationError } from './replyErrors';
import { HttpRequestAbortError, HttpResponseBodyParseError } from './transportErrors';

const reply = { code: 9002, message: 'INVALID_TRANSITION' };

/** A second copy of the class, as another bundle could contain it, with a name given by the minifier. */
class t extends Error {
  getClassName() {
    return 'ServerResponseError';
  }
}
/**
 * The walk meets "Derived" on the instance and on its own prototype, then "ServerResponseError" on
 * the prototype of `t`, where it matches.
 */
class Derived extends t {
  override getClassName() {
    return 'Derived';
  }
}

test.each([
  ['an error of the class', new ServerResponseError(reply, ''), true],
  ["another copy's error", new t(), true],
  ["a derived class's error", new Derived(), true],
  ["another class's error", new ValidationError([]), false],
  ['an error without a name of its own', new Error('ServerResponseError'), false],
  ['a text', 'ServerResponseError', false],
  ['nothing', null, false],
])('%s counts as a ServerResponseError: %s', (_, error, expected) => {
  expect(HttpErrorUtils.isInstanceOf<Error>(error, ServerResponseError)).toBe(expected);
  // `Error.prototype` has no `getClassName`, so there is no name to look for and even real errors
  // give false.
  expect(HttpErrorUtils.isInstanceOf<Error>(error, Error)).toBe(false);
});

// The two guards don't cover everything: a body that can't be parsed is neither a missing response
// nor an error response.
test.each([
  [new HttpRequestAbortError(), true, false],
  [new HttpResponseBodyParseError(), false, false],
  [new HttpStatusError({ status: 502, headers: new Headers(), body: '' }), false, true],
  [new NonTarvResponseError('', 200, null, ''), false, true],
  [new TypeError('x'), false, false],
])('%s: without a response %s, an error response %s', (error, isRequestError, isResponseError) => {
  expect([isHttpClientRequestError(error), isHttpClientResponseError(error)]).toEqual([
    isRequestError,
    isResponseError,
  ]);
});

// Code or name is enough, but only in a ServerResponseError: the gateway's body holds the very
// name and still doesn't count.
test.each([
  ['its code', new ServerResponseError({ code: 5813, message: 'WRONG_PIN' }, ''), true],
  ['its name', new ServerResponseError({ code: 1, message: 'PROVIDER_APP_PIN_NOT_FOUND' }, ''), true],
  ['another refusal', new ServerResponseError(reply, ''), false],
  [
    'a gateway',
    new HttpStatusError({ status: 502, headers: new Headers(), body: 'PROVIDER_APP_PIN_NOT_FOUND' }),
    false,
  ],
  ['no response', new TypeError('Failed to fetch'), false],
])('recognises a reason of the platform: %s', (_, error, expected) => {
  expect(isPlatformError(error, 'PROVIDER_APP_PIN_NOT_FOUND')).toBe(expected);
});
