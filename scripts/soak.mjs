/** `npm run soak`: a simulated week of orders, troubles and restarts, in minutes. */
import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { begin } from './lib/begin.mjs';
import { install } from './lib/install.mjs';
import { run } from './lib/terminal.mjs';

const FOLDER = '.cache/soak';

/** Sounds and pictures are known by their names; nobody hears or sees them. */
const namedAssets = {
  name: 'named assets',
  setup: ({ onLoad }) =>
    onLoad({ filter: /\.(wav|png|jpg|ttf)$/ }, ({ path }) => ({ contents: `"${basename(path)}"`, loader: 'json' })),
};

/** Puts the run together: `main.js`, `thread.js` for each tablet, and `app.js`, the whole app, loaded anew for each start. */
const buildSoak = async () => {
  // The packages may have been installed only a moment ago.
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    entryPoints: { main: 'bench/soak/main.ts', thread: 'bench/soak/thread.ts', app: 'bench/soak/app/startApp.ts' },
    outdir: FOLDER,
    write: false,
    bundle: true,
    platform: 'node',
    // Device capabilities are replaced by their scripted twins, as in the tests.
    resolveExtensions: ['.fake.ts', '.ts', '.tsx', '.js', '.json'],
    define: { 'process.env.NODE_ENV': '"production"' },
    plugins: [namedAssets],
  });
  mkdirSync(FOLDER, { recursive: true });
  for (const { path, contents } of outputFiles) {
    // In one step, since another run may be reading them.
    writeFileSync(`${path}.${process.pid}`, contents);
    renameSync(`${path}.${process.pid}`, path);
  }
};

begin(`npm run soak: the app takes orders for a simulated week, while lines break, the platform fails and tablets restart.
It counts what must never happen, and fails when it did. It takes some minutes; HOURS=3 makes its days shorter, DAYS=1 lets
each tablet work for one only. SEED=1234 repeats a run.`);
await install();
await buildSoak();
const { code } = await run([process.execPath, '--expose-gc', `${FOLDER}/main.js`]);
process.exit(code);
