import { HttpStatusError, ServerResponseError } from '@/api/http/errors';
import { guardIsInvalidPinServerResponseError } from './guardIsInvalidPinServerResponseError';

const refusal = (code: number, message: string) => new ServerResponseError({ code, message }, '');

describe('is the PIN wrong?', () => {
  test.each([
    ['the code', refusal(5813, 'WRONG_PIN'), true],
    ['the message', refusal(1, 'PROVIDER_APP_PIN_NOT_FOUND'), true],
    ['another refusal', refusal(1, 'SERVER_ERROR'), false],
    [
      'an answer that is not the platform’s',
      new HttpStatusError({ status: 502, headers: new Headers(), body: '' }),
      false,
    ],
    ['no answer', new TypeError('Failed to fetch'), false],
  ])('%s', (_, error, expected) => {
    expect(guardIsInvalidPinServerResponseError(error)).toBe(expected);
  });
});
