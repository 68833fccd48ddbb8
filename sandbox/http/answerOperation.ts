import type { Envelope } from '../../src/api/contract/codes';
import type { Desk } from '../Desk';
import type { Fault } from '../operator/Faults';
import { fieldsOf } from './fieldsOf';
import type { OperationRoute } from './operationRoutes';
import { pause } from './pause';
import { type Answer, envelopeReply } from './Reply';
import type { Request } from './Request';
import { runOperation } from './runOperation';
import { spoiledAnswer } from './spoiledAnswer';

interface Result {
  answer: Answer;
  envelope?: Envelope;
  username?: string;
  request: unknown;
}

/** Carries the operation out, unless its fault says that the request never got through. */
const resultOf = (route: OperationRoute, request: Request, desk: Desk, fault?: Fault): Result => {
  const spoiled = fault && spoiledAnswer(fault);
  if (spoiled && !fault.is_carried_out) {
    return { answer: spoiled, request: fieldsOf(route.endpoint, request) };
  }
  const { envelope, username, fields } = runOperation(route, request, desk.platform);
  return { answer: spoiled ?? envelopeReply(envelope), envelope, username, request: fields };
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
