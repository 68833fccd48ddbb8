import type { Request } from '../http/Request';
import type { Reports } from './Reports';

interface BackendContext {
  reports: Reports;
  /** The address of the sandbox. */
  origin: string;
}

/** Handles a request. Its path is relative to the backend's address. */
export type Backend = (request: Request, context: BackendContext) => { status: number; reply: object };
