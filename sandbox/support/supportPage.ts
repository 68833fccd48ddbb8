import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Reply, textReply } from '../http/Reply';
import type { Request } from '../http/Request';
import { sessionOf } from '../http/runOperation';
import { Refusal } from '../Refusal';
import type { Platform } from '../state/Platform';

const read = (name: string) => readFileSync(join(__dirname, name), 'utf8');

/** Allows only its own scripts, and only pages on this machine to frame it. */
const PROTECTION = {
  'Content-Security-Policy':
    "default-src 'none'; script-src 'self'; style-src 'self'; form-action 'none'; base-uri 'none'; " +
    "frame-ancestors 'self' http://localhost:* http://127.0.0.1:*",
  'X-Content-Type-Options': 'nosniff',
  // The URL contains the ids of the provider and the order.
  'Referrer-Policy': 'no-referrer',
};

const escapeText = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

const readNumber = (query: URLSearchParams, name: string) => Number(query.get(name)?.match(/^\d{1,15}$/)?.[0] ?? 0);

/** Null without a valid access token: the app's web view can send one, an iframe can't. */
const findVisitor = (request: Request, platform: Platform) => {
  try {
    return sessionOf(platform, request).account.profile.username;
  } catch (error) {
    if (error instanceof Refusal) return null;
    throw error;
  }
};

const showPage = (request: Request, platform: Platform) => {
  const provider = platform.provider(readNumber(request.query, 'provider_id'));
  const facts = {
    kitchen: provider?.info.provider_name.value ?? 'Support',
    orderId: readNumber(request.query, 'order_id') || null,
    visitor: findVisitor(request, platform),
    unread: provider?.unreadSupportCases ?? 0,
  };
  // Opening the page counts as reading the answers.
  if (provider) provider.unreadSupportCases = 0;
  return textReply(
    200,
    read('support.html').replace('{facts}', () => escapeText(JSON.stringify(facts))),
    'text/html',
  );
};

/** The pages that the app opens when staff ask for help. Undefined for other paths. */
export const supportPage = (request: Request, platform: Platform): Reply | undefined => {
  const [, name] = /^\/supportWebapp\/([\w.]+)$/.exec(request.path) ?? [];
  const reply =
    name === 'issueSelection' || name === 'chat'
      ? showPage(request, platform)
      : name === 'support.css'
        ? textReply(200, read(name), 'text/css')
        : name === 'support.js'
          ? textReply(200, read(name), 'text/javascript')
          : undefined;
  return reply && { ...reply, headers: { ...reply.headers, ...PROTECTION } };
};
