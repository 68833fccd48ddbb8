/*
 * Decides whether a raw reply counts as a result or as a failure. readReply first asks whether the
 * platform sent it, and only then looks at the code in the body or, for any other reply, at the
 * HTTP status. A failed platform reply goes to createError, which returns the error instead of
 * throwing it, so that the throws stay together in readReply.
 */
import type { RawReply } from '@/api/http/HttpInterceptor';
import {
  AuthTokenExpiredError,
  EntityNotFoundError,
  HttpStatusError,
  MissingPermissionsError,
  PermissionMissingType,
  ServerResponseError,
  ValidationError,
} from '../errors/replyErrors';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import { type PlatformReply, HttpResponseUtilsTarvServer as utils } from './HttpResponseUtilsTarvServer';

const listOf = (value: unknown) => (Array.isArray(value) ? value.map(String) : []);

const createMissingPermissionsErrorFromLegacy = (details: Record<string, unknown> = {}) => {
  const { requiredOneOfPermissions: oneOf, requiredPermissions: all, requiredPermission: single } = details;
  if (oneOf !== undefined && oneOf !== null)
    return new MissingPermissionsError(PermissionMissingType.ONE_OF, listOf(oneOf));
  // The list wins over the single name: with no list, a single 'a' becomes ['a'], and with neither
  // the error carries an empty list.
  return new MissingPermissionsError(PermissionMissingType.ALL, listOf(all ?? (single ? [single] : [])));
};

/** The order matters: a missing permission takes precedence over an expired token. */
const createError = (reply: PlatformReply, url: string) => {
  const { error_data: details, validation_errors: faults } = reply.body;
  if (utils.isValidationError(reply)) return new ValidationError(faults);
  if (utils.isMissingEntityError(reply)) return new EntityNotFoundError(url, details);
  if (utils.isLegacyMissingPermissionsError(reply)) return createMissingPermissionsErrorFromLegacy(details);
  if (utils.isMissingPermissionsError(reply)) {
    // An absent or unfamiliar type counts as ALL, the stricter reading.
    const type =
      details?.type === PermissionMissingType.ONE_OF ? PermissionMissingType.ONE_OF : PermissionMissingType.ALL;
    return new MissingPermissionsError(type, listOf(details?.permissions));
  }
  if (utils.isJwtTokenExpiredError(reply)) return new AuthTokenExpiredError(details?.expiredAt);
  // No check matched, so the error takes the whole body along.
  return new ServerResponseError(reply.body, url);
};

/**
 * Returns the data of a response, or throws a typed error. For responses of the platform only the code counts, whatever
 * the HTTP status; for all others the status does.
 */
export const readReply = (reply: RawReply, { url }: HttpRequestTarvServer): unknown => {
  if (utils.isTarvServerResponse(reply)) {
    if (utils.isOk(reply)) return reply.body.data;
    throw createError(reply, url.href);
  }
  if (reply.status >= 400) throw new HttpStatusError(reply);
  return reply.body;
};
