import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const SCRIPTS = '_expo/static/js/web';
const PART_LENGTH = 200_000;
/**
 * A third of the start would go into compiling functions, each as it is first called. With this the browser compiles all of
 * them ahead, beside the page: more work on the whole, but less to wait for where processors are free.
 */
const COMPILE_AHEAD = '//# allFunctionsCalledOnLoad\n';

/** Behind the code of a module stands its number, then those of the modules that it asks for. */
const NUMBERS = /[}],(\d+),(\[[\d,]*\]|\{"0":.*\})\);\s*$/;

const readNumbers = (module) => {
  const [, own, others] = module.match(NUMBERS) ?? [];
  if (!own) throw new Error('The program has an unknown form.');
  return { own: Number(own), others: [...others.matchAll(/"\d+":(\d+)/g)].map(([, number]) => Number(number)) };
};

/** Cuts before modules, into pieces of about the same length. */
const cut = (modules) => {
  const length = modules.join('').length;
  const parts = [COMPILE_AHEAD];
  for (const module of modules) {
    if (parts.at(-1).length >= length / Math.round(length / PART_LENGTH)) parts.push(COMPILE_AHEAD);
    parts[parts.length - 1] += module;
  }
  return parts;
};

/** The program begins as soon as the parts are there that src/index.web.ts needs before it starts the app. */
const divide = (program) => {
  const [code, ...calls] = program.split(/^(?=__r[(])/m);
  const modules = code.split(/^(?=__d[(])/m);
  const numbers = modules.map((module) => readNumbers(module).own);
  const startup = Math.max(...readNumbers(modules[0]).others.filter((number) => numbers.includes(number)));
  const first = cut(modules.slice(0, numbers.indexOf(startup)));
  first[first.length - 1] += calls.join('');
  return [...first, ...cut(modules.slice(numbers.indexOf(startup)))];
};

/** Cuts the program that the page begins with. A browser fetches and compiles the parts side by side, and runs them in turn. */
export const splitProgram = (folder) => {
  const scripts = join(folder, SCRIPTS);
  const whole = readdirSync(scripts).find((name) => /^index-[0-9a-f]+[.]js$/.test(name));
  const names = divide(readFileSync(join(scripts, whole), 'utf8')).map((part) => {
    const name = `index-${createHash('md5').update(part).digest('hex')}.js`;
    writeFileSync(join(scripts, name), part);
    return name;
  });
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const tag = html.match(new RegExp(`<script[^>]*${whole}[^>]*></script>`))?.[0];
  if (!tag) throw new Error('The page asks for its program in an unknown way.');
  writeFileSync(page, html.replace(tag, names.map((name) => tag.replace(whole, name)).join('')));
  rmSync(join(scripts, whole));
};
