/*
 * Checks how a raw reply becomes either returned data or a thrown error. For replies of the
 * platform the code in the body decides; for all others the HTTP status does.
 */
import { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import { readReply } from './readReply';

const request = new HttpRequestTarvServer('http://x', { path: '/a', method: 'GET', auth: 'none' }, { id: 7 });

/**
 * Status 200 is the default, so the platform's refusals below must be recognised by their code
 * alone.
 */
const read = (body: unknown, status = 200) => readReply({ status, headers: new Headers(), body }, request);

/**
 * Returns the error instead of throwing it. If nothing is thrown, the data comes back and fails
 * the match.
 */
const catchError = (body: unknown, status?: number) => {
  try {
    return read(body, status);
  } catch (error) {
    return error;
  }
};

test.each([
  ['the data of a success code, whatever the status', { code: 0, data: { a: 1 } }, 500, { a: 1 }],
  ['a success without data', { code: 0 }, 200, undefined],
  ['a success that is not from the platform', '<html>', 200, '<html>'],
  ['an empty success that is not from the platform', null, 204, null],
])('returns %s', (_, body, status, expected) => {
  expect(read(body, status)).toEqual(expected);
});

/**
 * One code with three meanings: `expiredAt` means an expired token, a required permission a
 * missing one, and neither a plain ServerResponseError.
 */
const refused = (details?: unknown) => ({ code: 503, message: 'NOT_AUTHORIZED', error_data: details });
const legacy = { name: 'MissingPermissionsError', type: 'all' };

// Some cases fix an order of precedence. A required permission wins over `expiredAt`, and a list
// wins over the single `requiredPermission`, even when it is empty: `[]` beside 'z' gives no
// permissions. An empty single permission also gives an empty list.
test.each([
  [
    { code: '0', message: 'OK' },
    { name: 'ServerResponseError', message: 'OK', response: { code: '0', message: 'OK' } },
  ],
  [
    { code: 9019, message: 'ALREADY_IN_THIS_STATE' },
    { name: 'ServerResponseError', message: 'ALREADY_IN_THIS_STATE' },
  ],
  [
    { code: 702, message: 'INVALID_REQUEST' },
    { name: 'ServerResponseError', url: 'http://deliveryprovider.x/a?id=7' },
  ],
  [
    { code: 702, validation_errors: [1] },
    { name: 'ValidationError', validationErrors: [1] },
  ],
  [
    { code: 400, message: 'NOT_EXISTS', error_data: 5 },
    { name: 'EntityNotFoundError', errorData: 5 },
  ],
  [{ code: 400, message: 'OTHER' }, { name: 'ServerResponseError' }],
  [refused({ expiredAt: null }), { name: 'AuthTokenExpiredError', expiredAt: null }],
  [refused(null), { name: 'ServerResponseError' }],
  [refused({ expiredAt: 1, requiredPermission: 'x' }), { ...legacy, permissions: ['x'] }],
  [refused({ requiredPermission: '' }), { ...legacy, permissions: [] }],
  [refused({ requiredPermissions: ['x', 'y'], requiredPermission: 'z' }), { ...legacy, permissions: ['x', 'y'] }],
  [refused({ requiredOneOfPermissions: [], requiredPermission: 'z' }), { ...legacy, type: 'oneOf', permissions: [] }],
  [{ code: 1006, error_data: { permissions: ['x'] } }, { name: 'ServerResponseError' }],
  [
    { code: 1006, error_data: { type: 'oneOf', permissions: ['x'] } },
    { ...legacy, type: 'oneOf', permissions: ['x'] },
  ],
])("throws an error for the platform's response %j", (body, expected) => {
  // Compares only the properties that a case names.
  expect(catchError(body)).toMatchObject(expected);
});

// None of these bodies counts as the platform's, not even the array around `{ code: 0 }`, so
// status 404 decides and the body is kept in the error.
test.each([null, [{ code: 0 }], 'Not Found', 42])('throws an error for an error status with the body %j', (body) => {
  expect(catchError(body, 404)).toMatchObject({ name: 'HttpStatusError', response: { status: 404, body } });
});
