import type { Envelope } from '@/api/contract/codes';
import type { RawReply } from '@/api/http/HttpInterceptor';
import { NamedError } from './HttpErrorUtils';

export const PermissionMissingType = { ONE_OF: 'oneOf', ALL: 'all' } as const;
export type PermissionMissingType = (typeof PermissionMissingType)[keyof typeof PermissionMissingType];

/** The platform rejected the request, and no other class fits. The message is the platform's, such as "ALREADY_IN_THIS_STATE". */
export class ServerResponseError extends NamedError {
  constructor(
    readonly response: Envelope,
    readonly url: string,
  ) {
    super(response.message);
  }

  getClassName() {
    return 'ServerResponseError';
  }
}

export class ValidationError extends NamedError {
  constructor(readonly validationErrors: unknown) {
    super('The platform found invalid fields in the request');
  }

  getClassName() {
    return 'ValidationError';
  }
}

export class EntityNotFoundError extends NamedError {
  constructor(
    readonly url: string,
    readonly errorData: unknown,
  ) {
    super('The platform does not know what was asked for');
  }

  getClassName() {
    return 'EntityNotFoundError';
  }
}

export class MissingPermissionsError extends NamedError {
  constructor(
    readonly type: PermissionMissingType,
    readonly permissions: string[],
  ) {
    super(`Missing permissions (${type}): ${permissions.join(', ')}`);
  }

  getClassName() {
    return 'MissingPermissionsError';
  }
}

export class AuthTokenExpiredError extends NamedError {
  constructor(readonly expiredAt: unknown) {
    super('The access token has expired');
  }

  getClassName() {
    return 'AuthTokenExpiredError';
  }
}

/** An error response that doesn't come from the platform itself, but from something in front of it, such as a gateway. */
export class HttpStatusError extends NamedError {
  constructor(readonly response: RawReply) {
    super(`HTTP status ${response.status}`);
  }

  getClassName() {
    return 'HttpStatusError';
  }
}

/** A successful response that doesn't come from the platform, such as the sign-in page of a public network. */
export class NonTarvResponseError extends NamedError {
  constructor(
    readonly url: string,
    readonly httpStatus: number,
    readonly contentType: string | null,
    readonly body: unknown,
  ) {
    super();
  }

  getClassName() {
    return 'NonTarvResponseError';
  }
}
