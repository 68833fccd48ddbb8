/*
 * Leads each request to the part of the sandbox that answers it. Paths under `/sandbox` go to the
 * printer, report and operator sections. Others are tried as a report, a preflight, an API
 * operation and finally a page. A part that isn't responsible returns no answer, which passes the
 * request on to the next one.
 */
import { printerSection } from '../printers/printerSection';
import { reportBackend, reportSection } from '../reports/reportSection';
import type { SandboxContext } from '../SandboxContext';
import { supportPage } from '../support/supportPage';
import { answerOperation } from './answerOperation';
import { findOperation } from './operationRoutes';
import { operatorSection } from './operatorSection';
import { pause } from './pause';
import { type Answer, type Reply, textReply } from './Reply';
import type { Request } from './Request';
import { serveWebApp } from './webApp';

export interface Site {
  context: SandboxContext;
  /** Folder of the built web app. */
  webRoot: string;
  /** Overrides members of `/client-env.js`, which the page of the web app loads. */
  clientEnv: object;
  /** Requests to the API, and their responses, take as long as on a real network. */
  hasNetworkDelays?: boolean;
}

/**
 * For `/sandbox/page.css` the group holds `/page.css`. For `/sandbox` alone it is undefined, which
 * becomes an empty path. `/sandboxes` doesn't match.
 */
const OPERATOR = /^\/sandbox(\/.*)?$/;

const logUnknown = ({ method, path }: Request, status: number, { log, clock }: SandboxContext) =>
  log.add({ at: clock.now(), method, path, request: {}, http_status: status });

/**
 * Takes 50 to 300 ms. It is awaited before and after an operation, so a call gets 100 to 600 ms
 * slower.
 */
const travel = () => pause(50 + Math.random() * 250);

const answerApi = async (request: Request, { context, hasNetworkDelays }: Site): Promise<Answer | undefined> => {
  const route = findOperation(request.path);
  if (route?.endpoint.method === request.method) {
    if (hasNetworkDelays) await travel();
    const answer = await answerOperation(route, request, context);
    if (hasNetworkDelays) await travel();
    return answer;
  }
  // An unknown path may still be a page, unless it is a POST or a virtual path; those get a 404. A
  // known path with the wrong method gets a 405.
  if (!route && request.method !== 'POST' && !request.path.startsWith('/__virtual/')) return;
  const status = route ? 405 : 404;
  logUnknown(request, status, context);
  return textReply(status, route ? `Use ${route.endpoint.method}` : 'There is no such operation');
};

const answerPage = async (request: Request, { context, webRoot, clientEnv }: Site): Promise<Reply> => {
  if (request.path === '/client-env.js') {
    // Uses the host that the browser asked for, so the app calls back to this sandbox under the
    // same name and port.
    const url = `http://${request.headers.host}`;
    const env = {
      API_LIVE_URL: url,
      API_PRELIVE_URL: url,
      SENTRY_SAAS_DSN: `http://sandbox@${request.headers.host}/reports/sentry/1`,
      ...clientEnv,
    };
    return textReply(200, `globalThis.clientEnv = ${JSON.stringify(env)};`, 'text/javascript');
  }
  return supportPage(request, context.platform) ?? serveWebApp(webRoot, request);
};

/** Lets pages of any origin read the reply. */
export const openToAll = (reply: Reply): Reply => ({
  ...reply,
  headers: { ...reply.headers, 'Access-Control-Allow-Origin': '*' },
});

/**
 * The header for the origin is missing here because `answerRequest` adds it with `openToAll`.
 * Browsers may reuse the result for 600 seconds.
 */
const PREFLIGHT: Reply = {
  status: 204,
  headers: {
    'Access-Control-Allow-Methods': 'GET, POST, OPTIONS',
    'Access-Control-Allow-Headers': 'Accept, Authorization, Content-Type, X-Shard-Key',
    'Access-Control-Max-Age': '600',
    'Cache-Control': 'no-store',
  },
  body: '',
};

/** Pages of any origin may use the API and the app, but not the operator's section. */
export const answerRequest = async (request: Request, site: Site): Promise<Answer> => {
  const [isOperator, operatorPath = ''] = OPERATOR.exec(request.path) ?? [];
  // Returns without `openToAll`, which is what keeps these replies from being opened to other
  // origins.
  if (isOperator) {
    return (
      (await printerSection(operatorPath, request, site.context)) ??
      reportSection(operatorPath, request, site.context) ??
      operatorSection(operatorPath, request, site.context)
    );
  }
  const reported = reportBackend(request, site.context);
  if (reported) return reported;
  // OPTIONS has to be caught before the API, which would answer a known path with 405 and so block
  // the real request.
  const open =
    request.method === 'OPTIONS' ? PREFLIGHT : ((await answerApi(request, site)) ?? (await answerPage(request, site)));
  // `never` and `drop` are plain strings without headers to extend.
  return typeof open === 'string' ? open : openToAll(open);
};
