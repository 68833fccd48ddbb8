import { randomUUID } from 'node:crypto';
import type { Clock } from '../state/Platform';

const MAX_BYTES = 50_000_000;
const MAX_FAULTS = 100;
const MAX_PUSHES = 100;
const MAX_UPLOADS = 10;

export const reportBackends = ['sentry', 'service_desk', 'slack'] as const;
export type ReportBackend = (typeof reportBackends)[number];

export interface ReportFile {
  name: string;
  type: string;
  content: Buffer;
}

export interface Report {
  number: number;
  /** Unix milliseconds. */
  at: number;
  backend: ReportBackend;
  /** Only Sentry's feedback has a name. */
  reported_by?: string;
  description: string;
  files: ReportFile[];
}

/** How a backend fails. */
interface ReportFault {
  backend: ReportBackend;
  /** Only for requests whose path ends with this. */
  path?: string;
  /** Without a status, the connection is dropped. */
  http_status?: number;
  /** For how many requests; for all when left out. */
  times?: number;
}

/** Counted for each report, so that many empty ones reach the limit, too. */
const OVERHEAD = 1000;

const sizeOf = ({ description, files }: Report) =>
  files.reduce((sum, { content }) => sum + content.length, OVERHEAD + description.length);

/** The last bug reports from tablets, and the pushes that request them. */
export class Reports {
  private kept: Report[] = [];
  private pushes: { userId: string; push: object }[] = [];
  private faults: ReportFault[] = [];
  /** Files that were uploaded before their report. */
  private readonly uploads = new Map<string, ReportFile>();
  private lastNumber = 0;

  constructor(private readonly clock: Clock) {}

  /** Oldest first. */
  get all(): readonly Report[] {
    return this.kept;
  }

  find(number: number) {
    return this.kept.find((report) => report.number === number);
  }

  add(report: Omit<Report, 'number' | 'at'>) {
    const added = { ...report, number: ++this.lastNumber, at: this.clock.now() };
    this.kept.push(added);
    this.dropOldest();
    return added;
  }

  attach(report: Report, files: ReportFile[]) {
    report.files.push(...files);
    this.dropOldest();
  }

  private dropOldest() {
    const getSize = () => this.kept.reduce((sum, one) => sum + sizeOf(one), 0);
    while (getSize() > MAX_BYTES) this.kept.shift();
  }

  addUpload(file: ReportFile) {
    const id = randomUUID();
    this.uploads.set(id, file);
    const [oldest = ''] = this.uploads.keys();
    if (this.uploads.size > MAX_UPLOADS) this.uploads.delete(oldest);
    return id;
  }

  takeUpload(id: string) {
    const file = this.uploads.get(id);
    this.uploads.delete(id);
    return file;
  }

  requestLogs(userId: string) {
    const push = { type: 'collect_mobile_logs', user_id: userId };
    this.pushes = [...this.pushes, { userId, push }].slice(-MAX_PUSHES);
  }

  /** Returns each push only once. */
  takePushes(userId: string) {
    const own = this.pushes.filter((one) => one.userId === userId);
    this.pushes = this.pushes.filter((one) => one.userId !== userId);
    return own.map(({ push }) => push);
  }

  addFault(fault: ReportFault) {
    this.faults = [...this.faults, fault].slice(-MAX_FAULTS);
  }

  clearFaults() {
    this.faults = [];
  }

  /** The fault for this request, if any. Counts down its `times`. */
  takeFault(backend: ReportBackend, path: string) {
    const hit = this.faults.find((one) => one.backend === backend && path.endsWith(one.path ?? ''));
    if (hit?.times === undefined) return hit;
    hit.times -= 1;
    if (hit.times < 1) this.faults = this.faults.filter((one) => one !== hit);
    return hit;
  }
}
