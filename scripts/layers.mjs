/** `npm run layers`: checks the rules for imports in .dependency-cruiser.cjs. */
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { begin } from './lib/begin.mjs';
import { install } from './lib/install.mjs';
import { runTool } from './lib/terminal.mjs';

const countModules = (path) =>
  statSync(path).isDirectory()
    ? readdirSync(path).reduce((total, name) => total + countModules(join(path, name)), 0)
    : Number(/(?<![.]d)[.]tsx?$/.test(path));

begin('npm run layers: checks who may import whom (.dependency-cruiser.cjs), and that there is no import cycle.');
await install();
const FOLDERS = ['src', 'sandbox'];
const args = [...FOLDERS, '--config', '.dependency-cruiser.cjs', '--output-type', 'json'];
const { code, output } = await runTool('dependency-cruiser/bin/dependency-cruise.mjs', args, { capture: true });

let summary;
let modules;
try {
  ({ summary, modules } = JSON.parse(output.slice(output.indexOf('{'))));
} catch {
  console.error(output.slice(0, 2000));
  process.exit(code || 1);
}
/** The comment of each rule, which explains it. */
const reasons = new Map(summary.ruleSetUsed.forbidden.map(({ name, comment }) => [name, comment]));
for (const { rule, from, to, cycle } of summary.violations) {
  console.error(`${rule.name}: ${from} → ${cycle ? cycle.map(({ name }) => name).join(' → ') : to}`);
}
for (const name of new Set(summary.violations.map(({ rule }) => rule.name))) {
  console.error(`\n${name}: ${reasons.get(name)}`);
}
const checked = modules.filter(({ source }) => /^(src|sandbox)[/].*[.]tsx?$/.test(source)).length;
const expected = FOLDERS.reduce((total, folder) => total + countModules(folder), 0);
// If the checker finds no suitable parser, it skips the modules and reports no violations.
if (checked < expected) console.error(`Only ${checked} of ${expected} modules were checked.`);
console.log(`${checked} modules, ${summary.violations.length} violations`);
process.exit(summary.violations.length > 0 || checked < expected ? 1 : 0);
