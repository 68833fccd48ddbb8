import { comesFromOwnPage, comesFromSameOrigin } from '../http/ownPagesOnly';
import { type Answer, type Reply, textReply } from '../http/Reply';
import type { Request } from '../http/Request';
import type { SandboxContext } from '../SandboxContext';
import type { Backend } from './Backend';
import type { ReportBackend } from './Reports';
import { sentry } from './sentry';
import { serviceDesk } from './serviceDesk';
import { slack } from './slack';

const backends: Record<ReportBackend, Backend> = { sentry, service_desk: serviceDesk, slack };

const ADDRESS = /^\/reports\/(sentry|service_desk|slack)(\/.*)$/;
const isBackend = (name?: string): name is ReportBackend => name !== undefined && Object.hasOwn(backends, name);

const reply = (status: number, body: object) => textReply(status, JSON.stringify(body), 'application/json');

/** Stands in for the backends that receive bug reports. Undefined for other paths. */
export const reportBackend = (request: Request, { reports }: SandboxContext): Answer | undefined => {
  const [, name, path = ''] = ADDRESS.exec(request.path) ?? [];
  if (!isBackend(name) || request.method !== 'POST') return undefined;
  if (!comesFromSameOrigin(request)) return reply(403, { errorMessage: 'Only apps from this address may report here' });
  const fault = reports.takeFault(name, path);
  if (fault) return fault.http_status ? reply(fault.http_status, { errorMessage: 'The operator refused it' }) : 'drop';
  const answer = backends[name]({ ...request, path }, { reports, origin: `http://${request.headers.host}` });
  return reply(answer.status, answer.reply);
};

/** Reports contain files from outside: browsers must show them as images or plain text, and never run them. */
const showFile = (type: string, content: Buffer): Reply => ({
  status: 200,
  headers: {
    'Content-Type': type === 'image/png' ? type : 'text/plain; charset=utf-8',
    'Content-Security-Policy': "default-src 'none'; sandbox",
    'X-Content-Type-Options': 'nosniff',
    'Cache-Control': 'no-store',
  },
  body: content,
});

/** Pushes for the app in a browser, and the files of reports for the operator. Undefined for other paths. */
export const reportSection = (path: string, request: Request, { reports }: SandboxContext): Reply | undefined => {
  if (request.method !== 'GET') return undefined;
  if (path === '/pushes') {
    if (!comesFromSameOrigin(request)) return reply(403, {});
    return reply(200, { pushes: reports.takePushes(request.query.get('user_id') ?? '') });
  }
  const [, number, index] = /^\/reports\/(\d+)\/(\d+)$/.exec(path) ?? [];
  const file = number && reports.find(Number(number))?.files[Number(index)];
  if (!file) return undefined;
  return comesFromOwnPage(request) ? showFile(file.type, file.content) : textReply(403, 'Only for the operator');
};
