/** Asking again would not help. */
export class AbortError extends Error {
  override name = 'AbortError';
}

/** The request at the service desk stands, but without its files. */
export class ServiceDeskAttachmentError extends Error {
  override name = 'ServiceDeskAttachmentError';
}

export const getErrorMessage = (error: unknown) => (error instanceof Error ? error.message : String(error));
