/*
 * Serves the files of the operator's page and runs the operator's actions. The path without its
 * slash names the action, and the result goes back in an envelope like those of the API. A refusal
 * becomes an envelope with status 400.
 */
import { join } from 'node:path';
import { ApiCode, type Envelope } from '../../src/api/contract/codes';
import { runAction } from '../operator/Action';
import { actions } from '../operator/Operator';
import { Refusal } from '../Refusal';
import type { SandboxContext } from '../SandboxContext';
import { jsonOf } from './fieldsOf';
import { comesFromOwnPage } from './ownPagesOnly';
import { pageFile } from './pageFile';
import { envelopeReply, type Reply, textReply } from './Reply';
import type { Request } from './Request';

const pagePath = (name: string) => join(__dirname, '../page', name);

/**
 * The keys are what follows `/sandbox`, so the empty one is the page itself. Files are read again
 * for each request, so edits show after a reload.
 */
const PAGE: Record<string, () => Reply> = {
  '': pageFile(pagePath('page.html'), 'text/html'),
  '/page.css': pageFile(pagePath('page.css'), 'text/css'),
  '/page.js': pageFile(pagePath('page.js'), 'text/javascript'),
  '/shared.js': pageFile(pagePath('shared.js'), 'text/javascript'),
};

const run = (name: string, body: Buffer, context: SandboxContext): Envelope => {
  // Searching the entries finds own members only; `actions[name]` would also find inherited ones
  // such as `constructor`.
  const one = Object.entries(actions).find(([known]) => known === name)?.[1];
  if (!one) throw new Refusal('NOT_EXISTS');
  return { code: ApiCode.OK, message: 'OK', data: runAction(one, jsonOf(body), context) ?? {} };
};

/** Serves the operator's page, and runs actions: `POST /sandbox/<action>` with the fields as a JSON object. */
export const operatorSection = (path: string, request: Request, context: SandboxContext): Reply => {
  const file = request.method === 'GET' && PAGE[path];
  if (file) return file();
  if (request.method !== 'POST') return textReply(404, 'Not found');
  if (!comesFromOwnPage(request)) return textReply(403, 'Only the operator’s own page and tools may do that');
  try {
    return envelopeReply(run(path.slice(1), request.body, context));
  } catch (error) {
    // Other errors go up to the server, which logs them and replies with 500.
    if (!(error instanceof Refusal)) throw error;
    return envelopeReply({ code: ApiCode[error.code], message: error.message, ...error.details }, 400);
  }
};
