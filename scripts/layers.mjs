/** `npm run layers`: no import cycle, and calls go down only. */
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
const ROOMS = ['src', 'sandbox'];
const args = [...ROOMS, '--config', '.dependency-cruiser.cjs', '--output-type', 'json'];
const { code, output } = await runTool('dependency-cruiser/bin/dependency-cruise.mjs', args, { capture: true });

let summary;
let modules;
try {
  ({ summary, modules } = JSON.parse(output.slice(output.indexOf('{'))));
} catch {
  console.error(output.slice(0, 2000));
  process.exit(code || 1);
}
/** Why each rule stands, in its own words. */
const reasons = new Map(summary.ruleSetUsed.forbidden.map(({ name, comment }) => [name, comment]));
for (const { rule, from, to, cycle } of summary.violations) {
  console.error(`${rule.name}: ${from} → ${cycle ? cycle.map(({ name }) => name).join(' → ') : to}`);
}
for (const name of new Set(summary.violations.map(({ rule }) => rule.name))) {
  console.error(`\n${name}: ${reasons.get(name)}`);
}
const seen = modules.filter(({ source }) => /^(src|sandbox)[/].*[.]tsx?$/.test(source)).length;
const expected = ROOMS.reduce((total, room) => total + countModules(room), 0);
// Without a parser that it likes, the checker finds no modules, and therefore no fault.
if (seen < expected) console.error(`Only ${seen} of ${expected} modules were looked at.`);
console.log(`${seen} modules, ${summary.violations.length} violations`);
process.exit(summary.violations.length > 0 || seen < expected ? 1 : 0);
