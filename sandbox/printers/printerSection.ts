/*
 * Answers HTTP requests for the simulated printers. `printerSection` chooses by method and path: a
 * GET lists the printers or serves a file of the receipts page, and a POST prints. A job is
 * checked for its origin, its form and its target, in that order, before `Printers` gets it.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fits } from '../../src/api/contract/schema';
import { jsonOf } from '../http/fieldsOf';
import { comesFromSameOrigin } from '../http/ownPagesOnly';
import { pageFile } from '../http/pageFile';
import { type Reply, textReply } from '../http/Reply';
import type { Request } from '../http/Request';
import type { SandboxContext } from '../SandboxContext';
import { printRequest } from './paperCommand';

const LOGO = 'order_printout_logo.png';

const pagePath = (name: string) => join(__dirname, 'page', name);

/** This image is stored in the printers; print jobs refer to it by name. */
const logo = (): Reply => ({
  status: 200,
  headers: { 'Content-Type': 'image/png' },
  body: readFileSync(join(__dirname, 'images', LOGO)),
});

/**
 * The values are functions, so the logo is read from disk when it is requested, not when the
 * module loads.
 */
const FILES: Record<string, () => Reply> = {
  '/paper': pageFile(pagePath('paper.html'), 'text/html'),
  '/paper.css': pageFile(pagePath('paper.css'), 'text/css'),
  '/paper.js': pageFile(pagePath('paper.js'), 'text/javascript'),
  [`/printers/${LOGO}`]: logo,
};

const reply = (status: number, body: object) => textReply(status, JSON.stringify(body), 'application/json');

const listPrinters = ({ printers }: SandboxContext) => {
  // A printer that is off is missing from the list, but `print` can still find it by target and
  // then answers 503.
  const found = printers.all.filter(({ status }) => status !== 'off');
  return reply(200, { printers: found.map(({ name, target }) => ({ name, target })) });
};

const print = async (request: Request, { printers }: SandboxContext) => {
  // Comes before the body is parsed, so another site's job is neither examined nor recorded.
  if (!comesFromSameOrigin(request)) return reply(403, { message: 'Only apps from this address may print here' });
  const job = jsonOf(request.body);
  if (!fits(printRequest, job)) return reply(400, { message: 'The printer does not understand the job' });
  const printer = printers.find(job.target);
  if (!printer) return reply(404, { message: 'There is no such printer' });
  // Resolves after the printer's delay, so the app gets its answer only once printing has ended.
  const problem = await printers.print(printer, job.commands);
  return problem ? reply(503, { message: problem }) : reply(200, { message: 'Printed' });
};

/** The printers' API for apps, and the page that shows the receipts. Undefined for other paths. */
export const printerSection = async (
  path: string,
  request: Request,
  context: SandboxContext,
): Promise<Reply | undefined> => {
  const { method } = request;
  if (method === 'GET') return path === '/printers' ? listPrinters(context) : FILES[path]?.();
  return method === 'POST' && path === '/printers/jobs' ? print(request, context) : undefined;
};
