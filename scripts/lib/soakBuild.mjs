import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { basename, resolve } from 'node:path';

const FOLDER = '.cache/soak';

/** Sounds and pictures are known by their names; nobody hears or sees them. */
const namedAssets = {
  name: 'named assets',
  setup: ({ onLoad }) =>
    onLoad({ filter: /\.(wav|png|jpg|ttf)$/ }, ({ path }) => ({ contents: `"${basename(path)}"`, loader: 'json' })),
};

/** Puts the soak run together: `main.js`, and `app.js` with the whole app, which is loaded anew for each start. */
export const buildSoak = async () => {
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
  return resolve(FOLDER, 'main.js');
};
