import { ApiCode, type Envelope } from '../../src/api/contract/codes';
import { endpoints } from '../../src/api/contract/endpoints';
import { findProblems, fits } from '../../src/api/contract/schema';
import { Call } from '../operations/Call';
import { Refusal } from '../Refusal';
import type { Platform } from '../state/Platform';
import type { Session } from '../state/Sessions';
import { fieldsOf } from './fieldsOf';
import type { OperationRoute } from './operationRoutes';
import type { Request } from './Request';

const flagQuery = endpoints.deliveryProviderApp.targetGetDeliveryProviderAppParameters;
const tokenCall = endpoints.deliveryProviderNoAuth.deliveryGetAccessToken;

/** Signed-out clients fetch their flags through the same operation. If it were refused, they would log out again and again. */
const needsToken = ({ endpoint }: OperationRoute, { query }: Request) =>
  endpoint.auth === 'jwt' &&
  !(endpoint.path === flagQuery.path && query.get('event_key') === 'delivery_provider_flags_without_auth');

/** The session of the request's access token. Throws when the token is missing, invalid or expired. */
export const sessionOf = (platform: Platform, { headers }: Request): Session => {
  const [, token = ''] = /^Bearer (\S+)$/.exec(headers.authorization ?? '') ?? [];
  const read = platform.tokens.read(token);
  if (read && read.expiresAt <= platform.now) {
    throw new Refusal('NOT_AUTHORIZED', { error_data: { expiredAt: read.expiresAt } });
  }
  const session = read && platform.sessions.byNumber(read.session);
  if (!session) throw new Refusal('NOT_AUTHORIZED');
  return session;
};

const checkFields = ({ endpoint }: OperationRoute, fields: unknown): object => {
  if (fits(endpoint.request, fields)) return fields;
  // Clients end their session when this call is refused, so they need no details.
  const isTokenCall = endpoint.path === tokenCall.path;
  const problems = isTokenCall ? undefined : findProblems(endpoint.request, fields);
  throw new Refusal('INVALID_REQUEST', problems && { validation_errors: problems });
};

const refusalEnvelope = (error: unknown): Envelope => {
  if (error instanceof Refusal) return { code: ApiCode[error.code], message: error.code, ...error.details };
  console.error('The sandbox failed:', error);
  return { code: ApiCode.SERVER_ERROR, message: 'SERVER_ERROR' };
};

export interface Outcome {
  envelope: Envelope;
  fields: unknown;
  username?: string;
}

/** Checks the token first, then the fields, then runs the operation, which may refuse the request, too. */
export const runOperation = (route: OperationRoute, request: Request, platform: Platform): Outcome => {
  const fields = fieldsOf(route.endpoint, request);
  let session: Session | null = null;
  try {
    session = needsToken(route, request) ? sessionOf(platform, request) : null;
    const call = new Call(platform, `http://${request.headers.host}`, session);
    const data = route.handle(checkFields(route, fields), call) ?? {};
    return { envelope: { code: 0, message: 'OK', data }, fields, username: session?.account.profile.username };
  } catch (error) {
    return { envelope: refusalEnvelope(error), fields, username: session?.account.profile.username };
  }
};
