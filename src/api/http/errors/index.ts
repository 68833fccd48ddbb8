// What callers need to tell one failed request from another.
export { isHttpClientRequestError, isHttpClientResponseError } from './guards';
export { HttpClientError } from './HttpClientError';
export { HttpErrorUtils } from './HttpErrorUtils';
export {
  AuthTokenExpiredError,
  EntityNotFoundError,
  HttpResponseErrorTarvServer,
  HttpStatusError,
  MissingPermissionsError,
  PermissionMissingType,
  ServerResponseError,
  ValidationError,
} from './HttpResponseErrorTarvServer';
export { NonTarvResponseError } from './NonTarvResponseError';
