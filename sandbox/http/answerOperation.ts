/*
 * Answers a call of an API operation and logs it. A fault taken for the operation can replace the
 * response, delay it, or both; without a replacement, the envelope of the operation is sent.
 */
import type { Envelope } from '../../src/api/contract/codes';
import type { Fault } from '../operator/Faults';
import type { SandboxContext } from '../SandboxContext';
import { faultyAnswer } from './faultyAnswer';
import { fieldsOf } from './fieldsOf';
import type { OperationRoute } from './operationRoutes';
import { pause } from './pause';
import { type Answer, envelopeReply } from './Reply';
import type { Request } from './Request';
import { runOperation } from './runOperation';

interface Result {
  answer: Answer;
  envelope?: Envelope;
  username?: string;
  request: unknown;
}

/** Runs the operation, unless a fault replaces the response and the operation isn't to take effect. */
const resultOf = (route: OperationRoute, request: Request, context: SandboxContext, fault?: Fault): Result => {
  const faulty = fault && faultyAnswer(fault);
  if (faulty && !fault.is_carried_out) {
    return { answer: faulty, request: fieldsOf(route.endpoint, request) };
  }
  // A fault that is carried out still changes the state of the platform. The log then gets the
  // real code of the operation, although the client receives the faulty answer.
  const { envelope, username, fields } = runOperation(route, request, context.platform);
  return { answer: faulty ?? envelopeReply(envelope), envelope, username, request: fields };
};

/**
 * `operation` is left out because the log entry has it already, and `times` because it says
 * nothing about the effect.
 */
const describe = ({ operation, times, ...effect }: Fault) => JSON.stringify(effect);

export const answerOperation = async (
  route: OperationRoute,
  request: Request,
  context: SandboxContext,
): Promise<Answer> => {
  const fault = context.faults.take(route.name);
  const { answer, envelope, ...rest } = resultOf(route, request, context, fault);
  // Added before the delay, so that the entry doesn't wait for it. The answers `never` and `drop`
  // have no status to log.
  context.log.add({
    at: context.clock.now(),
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
