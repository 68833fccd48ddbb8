/** `npm run build`: the web app as static files, and the Android bundle as bytecode. */
import { readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { install } from './lib/install.mjs';
import { step } from './lib/terminal.mjs';
import { buildWebApp, exportApp } from './lib/webBuild.mjs';

const listFiles = (path) =>
  statSync(path).isDirectory() ? readdirSync(path).flatMap((name) => listFiles(join(path, name))) : [path];

const toKilobytes = (bytes) => `${Math.round(bytes / 1000).toLocaleString('en-US')} KB`;

const sum = (files, measure) => files.reduce((total, file) => total + measure(file), 0);
const getSize = (file) => statSync(file).size;
const getZippedSize = (file) => gzipSync(readFileSync(file)).length;

process.chdir(new URL('..', import.meta.url).pathname);
await install();
await buildWebApp();
step('Building the Android bundle…');
await exportApp('android', 'dist/android');
// The exporter copies what only the web app needs.
for (const name of readdirSync('public')) rmSync(join('dist/android', name), { recursive: true, force: true });

const web = listFiles('dist/web');
const scripts = web.filter((file) => file.endsWith('.js'));
const bytecode = listFiles('dist/android').filter((file) => file.endsWith('.hbc'));
console.log(
  `dist/web      ${toKilobytes(sum(web, getSize))}, scripts ${toKilobytes(sum(scripts, getZippedSize))} gzipped`,
);
console.log(`dist/android  ${toKilobytes(sum(bytecode, getSize))} of bytecode`);
