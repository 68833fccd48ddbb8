/** `npm run build`: the web app as static files, and the Android bundle as bytecode. */
import { readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { begin } from './lib/begin.mjs';
import { install } from './lib/install.mjs';
import { during, say } from './lib/terminal.mjs';
import { buildWebApp, exportApp, listFiles, requireBuilt } from './lib/webBuild.mjs';

const toKilobytes = (bytes) => `${Math.round(bytes / 1000).toLocaleString('en-US')} KB`;

const sum = (files, measure) => files.reduce((total, file) => total + measure(file), 0);
const getSize = (file) => statSync(file).size;
const getZippedSize = (file) => gzipSync(readFileSync(file)).length;

begin('npm run build: the web app into dist/web, the Android bundle into dist/android.');
await install();
requireBuilt(await buildWebApp());
requireBuilt(await during('Building the Android bundle…', () => exportApp('android', 'dist/android')));
// The exporter also copies the files that only the web app needs.
for (const name of readdirSync('public')) rmSync(join('dist/android', name), { recursive: true, force: true });

const web = listFiles('dist/web');
const scripts = web.filter((file) => file.endsWith('.js'));
const bytecode = listFiles('dist/android').filter((file) => file.endsWith('.hbc'));
say(`dist/web      ${toKilobytes(sum(web, getSize))}, scripts ${toKilobytes(sum(scripts, getZippedSize))} gzipped`);
say(`dist/android  ${toKilobytes(sum(bytecode, getSize))} of bytecode`);
