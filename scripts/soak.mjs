/** `npm run soak`: simulates a week of orders, network troubles and restarts within minutes. */
import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { begin } from './lib/begin.mjs';
import { install } from './lib/install.mjs';
import { run } from './lib/terminal.mjs';

const FOLDER = '.cache/soak';

/** Sounds and images are replaced by their file names. */
const namedAssets = {
  name: 'named assets',
  setup: ({ onLoad }) =>
    onLoad({ filter: /\.(wav|png|jpg|ttf)$/ }, ({ path }) => ({ contents: `"${basename(path)}"`, loader: 'json' })),
};

/** Bundles `main.js`, `thread.js` for each tablet, and `app.js`, which contains the app and is loaded again for each start. */
const buildSoak = async () => {
  // Imported here, because the packages may not have been installed when this module was loaded.
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    entryPoints: { main: 'bench/soak/main.ts', thread: 'bench/soak/thread.ts', app: 'bench/soak/app/startApp.ts' },
    outdir: FOLDER,
    write: false,
    bundle: true,
    platform: 'node',
    // Device capabilities are replaced by their fakes, as in the tests.
    resolveExtensions: ['.fake.ts', '.ts', '.tsx', '.js', '.json'],
    define: { 'process.env.NODE_ENV': '"production"' },
    plugins: [namedAssets],
  });
  mkdirSync(FOLDER, { recursive: true });
  for (const { path, contents } of outputFiles) {
    // Renaming replaces the file in one step, because another run may be reading it.
    writeFileSync(`${path}.${process.pid}`, contents);
    renameSync(`${path}.${process.pid}`, path);
  }
};

begin(`npm run soak: the app takes orders for a simulated week, while connections break, the platform fails and tablets restart.
It counts faults, and fails if there are any. It takes some minutes. HOURS=3 makes the days shorter, DAYS=1 lets each tablet
work for one day only. SEED=1234 repeats a run.`);
await install();
await buildSoak();
const { code } = await run([process.execPath, '--expose-gc', `${FOLDER}/main.js`]);
process.exit(code);
