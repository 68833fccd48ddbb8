import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Script } from 'node:vm';
import type { StartApp } from './app/startApp';

const path = join(__dirname, 'app.js');
const script = new Script(`(function (require, module, exports) {${readFileSync(path, 'utf8')}\n})`, {
  filename: path,
});
const ownNames = new Set(Reflect.ownKeys(globalThis));

/** Gives the app's modules as they are in a new process: they keep nothing of an earlier run, nor does it stay in memory. */
export const loadApp = (): StartApp => {
  for (const name of Reflect.ownKeys(globalThis)) if (!ownNames.has(name)) Reflect.deleteProperty(globalThis, name);
  const module: { exports: { startApp?: StartApp } } = { exports: {} };
  script.runInThisContext()(require, module, module.exports);
  if (!module.exports.startApp) throw new Error(`${path} does not export the app`);
  return module.exports.startApp;
};
