/*
 * Serves the built web app from a folder on disk. serveWebApp turns the requested address into a
 * path inside that folder and takes the file from readFresh. The version found there answers
 * conditional requests with a 304; otherwise the reply carries the gzipped body where one exists
 * and the client accepts it.
 */
import { readFile, stat } from 'node:fs/promises';
import { extname, join, sep } from 'node:path';
import { promisify } from 'node:util';
import { constants, gzip, type ZlibOptions } from 'node:zlib';
import { type Reply, textReply } from './Reply';
import type { Request } from './Request';

const compress = promisify<Buffer, ZlibOptions, Buffer>(gzip);
/** Slow, but each file is compressed only once. */
const SMALLEST = { level: constants.Z_BEST_COMPRESSION };

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.wav': 'audio/wav',
  '.mp3': 'audio/mpeg',
  '.wasm': 'application/wasm',
};
const COMPRESSED = ['.html', '.js', '.css', '.json', '.map', '.svg', '.ttf', '.wasm'];

/** The names of these files contain a hash of their content, so browsers may cache them for ever. */
const isNamedByContent = (path: string) => /[.-][0-9a-f]{16,}\./.test(path);

/** Allows no foreign scripts, and no foreign page to frame the app, which prevents clickjacking. */
const PROTECTION = {
  'Content-Security-Policy': "script-src 'self'; frame-ancestors 'none'",
  'X-Content-Type-Options': 'nosniff',
};

interface File {
  version: string;
  plain: Buffer;
  zipped?: Buffer;
}

/** A cache that all sandboxes of a process share. */
const files = new Map<string, File>();

const readFresh = async (path: string): Promise<File | null> => {
  const found = await stat(path).catch(() => null);
  if (!found?.isFile()) return null;
  // Size and modification time stand for the content: 1024 bytes changed at 5000 ms give
  // "1024-5000". The quotes belong to the value because it is also sent as the ETag.
  const version = `"${found.size}-${found.mtimeMs}"`;
  const known = files.get(path);
  // Every request checks the file's state on disk, so a rebuilt file replaces its entry without a
  // restart.
  if (known?.version === version) return known;
  const plain = await readFile(path);
  const file = {
    version,
    plain,
    ...(COMPRESSED.includes(extname(path)) && { zipped: await compress(plain, SMALLEST) }),
  };
  files.set(path, file);
  return file;
};

/** The path of the requested file; null when it would lie outside the folder. */
const pathIn = (root: string, address: string) => {
  try {
    const name = decodeURIComponent(address);
    const path = join(root, name.endsWith('/') ? `${name}index.html` : name);
    // join resolves "..", so "/../x" in the root "/app" becomes "/x" and fails. The added
    // separator also rejects a sibling such as "/app-old/x". The root must therefore be normalized
    // and have no separator at its end.
    return path.startsWith(root + sep) && !path.includes('\0') ? path : null;
  } catch {
    // decodeURIComponent throws on malformed escapes such as "%zz", which then count as not found.
    return null;
  }
};

const NOT_BUILT = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Sandbox platform</title><body style="font: 16px/1.5 system-ui; margin: 2rem auto; max-width: 36rem; padding: 0 1rem">
<h1>The web app is not built yet</h1>
<p>The platform itself runs. <code>npm start</code> builds the app and serves it here; <code>npm run build</code> builds it alone.</p>
<p><a href="/sandbox">Look after the platform</a></p>`;

export const serveWebApp = async (root: string, { path: address, headers }: Request): Promise<Reply> => {
  const path = pathIn(root, address);
  const file = path && (await readFresh(path));
  if (!path || !file) return address === '/' ? textReply(404, NOT_BUILT, 'text/html') : textReply(404, 'Not found');
  // With no-cache, browsers may keep a copy but must ask again with its ETag; 31536000 seconds are
  // 365 days.
  const caching = isNamedByContent(path) ? 'public, max-age=31536000, immutable' : 'no-cache';
  // Vary stops shared caches from giving the zipped body to clients that can't read it.
  const shared = { 'Cache-Control': caching, ETag: file.version, Vary: 'Accept-Encoding' };
  if (headers['if-none-match'] === file.version) return { status: 304, headers: shared, body: '' };
  const type = { 'Content-Type': TYPES[extname(path)] ?? 'application/octet-stream', ...shared, ...PROTECTION };
  const takesZipped = /\bgzip\b/.test(String(headers['accept-encoding'] ?? ''));
  return file.zipped && takesZipped
    ? { status: 200, headers: { ...type, 'Content-Encoding': 'gzip' }, body: file.zipped }
    : { status: 200, headers: type, body: file.plain };
};
