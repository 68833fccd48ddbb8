import type { Request } from '../http/Request';
import type { Reports } from './Reports';

interface Surroundings {
  reports: Reports;
  /** The address of the sandbox. */
  origin: string;
}

/** Answers a request whose path begins behind the backend's own address. */
export type Backend = (request: Request, surroundings: Surroundings) => { status: number; reply: object };
