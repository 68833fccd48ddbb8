import { randomUUID } from 'node:crypto';
import type { Clock } from '../state/Platform';

const MOST_BYTES = 50_000_000;
const MOST_FAULTS = 100;
const MOST_PUSHES = 100;
const MOST_ASIDE = 10;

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
  /** Who reports, where the backend asks for that. */
  reported_by?: string;
  description: string;
  files: ReportFile[];
}

/** How a backend is to go wrong. */
interface ReportFault {
  backend: ReportBackend;
  /** Hits only requests whose address ends so. */
  path?: string;
  /** Without one, the connection breaks. */
  http_status?: number;
  /** How many requests it hits; all of them when left out. */
  times?: number;
}

/** What a report takes beside its texts, so that a million empty ones count too. */
const OVERHEAD = 1000;

const sizeOf = ({ description, files }: Report) =>
  files.reduce((sum, { content }) => sum + content.length, OVERHEAD + description.length);

/** What tablets reported last, and the pushes by which they are asked to. */
export class Reports {
  private kept: Report[] = [];
  private pushes: { userId: string; push: object }[] = [];
  private faults: ReportFault[] = [];
  /** Files that were sent but belong to no report yet. */
  private readonly aside = new Map<string, ReportFile>();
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
    this.makeRoom();
    return added;
  }

  /** More files for a report. */
  attach(report: Report, files: ReportFile[]) {
    report.files.push(...files);
    this.makeRoom();
  }

  private makeRoom() {
    const getSize = () => this.kept.reduce((sum, one) => sum + sizeOf(one), 0);
    while (getSize() > MOST_BYTES) this.kept.shift();
  }

  putAside(file: ReportFile) {
    const id = randomUUID();
    this.aside.set(id, file);
    const [oldest = ''] = this.aside.keys();
    if (this.aside.size > MOST_ASIDE) this.aside.delete(oldest);
    return id;
  }

  takeAside(id: string) {
    const file = this.aside.get(id);
    this.aside.delete(id);
    return file;
  }

  askForLogs(userId: string) {
    const push = { type: 'collect_mobile_logs', user_id: userId };
    this.pushes = [...this.pushes, { userId, push }].slice(-MOST_PUSHES);
  }

  /** A push is delivered once. */
  takePushes(userId: string) {
    const own = this.pushes.filter((one) => one.userId === userId);
    this.pushes = this.pushes.filter((one) => one.userId !== userId);
    return own.map(({ push }) => push);
  }

  spoil(fault: ReportFault) {
    this.faults = [...this.faults, fault].slice(-MOST_FAULTS);
  }

  clearFaults() {
    this.faults = [];
  }

  /** The fault that hits this request, if any; it is used up by that. */
  takeFault(backend: ReportBackend, path: string) {
    const hit = this.faults.find((one) => one.backend === backend && path.endsWith(one.path ?? ''));
    if (hit?.times === undefined) return hit;
    hit.times -= 1;
    if (hit.times < 1) this.faults = this.faults.filter((one) => one !== hit);
    return hit;
  }
}
