/*
 * Turns a fault into the answer that the client gets in place of the right one. `answer` is looked
 * at first, then `code`, then `http_status`.
 */
import { ApiCode, type Envelope } from '../../src/api/contract/codes';
import type { Fault } from '../operator/Faults';
import { type Answer, envelopeReply, textReply } from './Reply';

const nameOfCode = (code: number) =>
  Object.entries(ApiCode).find(([, known]) => known === code)?.[0] ?? 'OPERATOR_ERROR';

const PORTAL = '<!doctype html><title>Welcome</title><h1>Please accept the terms of this network</h1>';

/** The response that a fault sends instead of the right one; undefined when the fault doesn't replace it. */
export const faultyAnswer = ({ answer, http_status, code, message, error_data, data }: Fault): Answer | undefined => {
  if (answer === 'never' || answer === 'drop') return answer;
  // The JSON breaks off inside a key, so parsing fails despite the status 200.
  if (answer === 'garbage') return textReply(http_status ?? 200, '{"code": 0, "data": {"ord', 'application/json');
  if (answer === 'page') return textReply(http_status ?? 200, PORTAL, 'text/html');
  // Compared with undefined because 0 is a code, too.
  if (code !== undefined) {
    const envelope: Envelope = { code, message: message ?? nameOfCode(code) };
    return envelopeReply(
      { ...envelope, ...(data && { data }), ...(error_data && { error_data: { ...error_data } }) },
      http_status,
    );
  }
  // A fault that only delays ends here with undefined, so the right response is still sent.
  return http_status === undefined ? undefined : textReply(http_status, message ?? 'The operator refused this request');
};
