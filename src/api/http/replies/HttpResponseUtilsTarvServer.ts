/*
 * Classifies replies by the code in their body, and where codes are shared, by the details beside
 * it. `isTarvServerResponse` has to come first: the other checks read `body.code` and would throw
 * on a null body.
 */
import { ApiCode, type Envelope } from '@/api/contract/codes';
import type { RawReply } from '@/api/http/HttpInterceptor';

export type PlatformReply = RawReply & { body: Envelope };

/**
 * `typeof null` is "object", hence the extra check. A key counts even when its value is null, so
 * `{ expiredAt: null }` has `expiredAt`.
 */
const has = (value: unknown, name: string) => typeof value === 'object' && value !== null && Object.hasOwn(value, name);

/** Any other response comes from something in front of the platform. */
const isTarvServerResponse = (reply: RawReply): reply is PlatformReply =>
  !Array.isArray(reply.body) && has(reply.body, 'code');

const isOk = ({ body }: PlatformReply) => body.code === ApiCode.OK;

const isValidationError = ({ body }: PlatformReply) =>
  body.code === ApiCode.INVALID_REQUEST && has(body, 'validation_errors');

const isMissingEntityError = ({ body }: PlatformReply) =>
  body.code === ApiCode.NOT_EXISTS && body.message === 'NOT_EXISTS';

const isMissingPermissionsError = ({ body }: PlatformReply) =>
  body.code === ApiCode.NOT_ENOUGH_PERMISSIONS && has(body.error_data, 'permissions') && has(body.error_data, 'type');

const legacyPermissions = ['requiredPermission', 'requiredPermissions', 'requiredOneOfPermissions'];

/**
 * Shares its code with the expired token. Details with both `expiredAt` and `requiredPermission`
 * satisfy both checks, so the order in which a caller asks decides.
 */
const isLegacyMissingPermissionsError = ({ body }: PlatformReply) =>
  body.code === ApiCode.NOT_AUTHORIZED && legacyPermissions.some((name) => has(body.error_data, name));

const isJwtTokenExpiredError = ({ body }: PlatformReply) =>
  body.code === ApiCode.NOT_AUTHORIZED && has(body.error_data, 'expiredAt');

/** Checks of a response. Only numbers count as codes: "0" isn't a success. */
export const HttpResponseUtilsTarvServer = {
  isTarvServerResponse,
  isOk,
  isValidationError,
  isMissingEntityError,
  isMissingPermissionsError,
  isLegacyMissingPermissionsError,
  isJwtTokenExpiredError,
};
