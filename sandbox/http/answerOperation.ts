import { ApiCode, type Envelope } from '../../src/api/contract/codes';
import type { Desk } from '../Desk';
import type { Fault } from '../operator/Faults';
import { fieldsOf } from './fieldsOf';
import type { OperationRoute } from './operationRoutes';
import { envelopeReply, type Reply, textReply } from './Reply';
import type { Request } from './Request';
import { runOperation } from './runOperation';

/** What a request comes to: a reply, silence until the client gives up, or a broken connection. */
export type Answer = Reply | 'never' | 'drop';

const nameOfCode = (code: number) =>
  Object.entries(ApiCode).find(([, known]) => known === code)?.[0] ?? 'OPERATOR_ERROR';

const PORTAL = '<!doctype html><title>Welcome</title><h1>Please accept the terms of this network</h1>';

/** The answer that the operator wants instead of the right one; undefined leaves that in place. */
const spoiled = ({ answer, http_status, code, message, error_data, data }: Fault): Answer | undefined => {
  if (answer === 'never' || answer === 'drop') return answer;
  if (answer === 'garbage') return textReply(http_status ?? 200, '{"code": 0, "data": {"ord', 'application/json');
  if (answer === 'page') return textReply(http_status ?? 200, PORTAL, 'text/html');
  if (code !== undefined) {
    const envelope: Envelope = { code, message: message ?? nameOfCode(code) };
    return envelopeReply(
      { ...envelope, ...(data && { data }), ...(error_data && { error_data: { ...error_data } }) },
      http_status,
    );
  }
  return http_status === undefined ? undefined : textReply(http_status, message ?? 'The operator refused this request');
};

const pause = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, milliseconds).unref();
  });

interface Result {
  answer: Answer;
  envelope?: Envelope;
  username?: string;
  request: unknown;
}

/** Carries the operation out, unless its fault says that the request never got through. */
const resultOf = (route: OperationRoute, request: Request, desk: Desk, fault?: Fault): Result => {
  const spoiledAnswer = fault && spoiled(fault);
  if (spoiledAnswer && !fault.is_carried_out) {
    return { answer: spoiledAnswer, request: fieldsOf(route.endpoint, request) };
  }
  const { envelope, username, fields } = runOperation(route, request, desk.platform);
  return { answer: spoiledAnswer ?? envelopeReply(envelope), envelope, username, request: fields };
};

const describe = ({ operation, times, ...effect }: Fault) => JSON.stringify(effect);

export const answerOperation = async (route: OperationRoute, request: Request, desk: Desk): Promise<Answer> => {
  const fault = desk.faults.take(route.name);
  const { answer, envelope, ...rest } = resultOf(route, request, desk, fault);
  desk.log.add({
    at: desk.clock.now(),
    operation: route.name,
    method: request.method,
    path: request.path,
    ...rest,
    ...(typeof answer === 'object' && { http_status: answer.status }),
    ...(envelope && { code: envelope.code, message: envelope.message }),
    ...(envelope?.validation_errors && { validation_errors: envelope.validation_errors }),
    ...(fault && { fault: describe(fault) }),
  });
  if (fault?.delay_ms) await pause(fault.delay_ms);
  return answer;
};
