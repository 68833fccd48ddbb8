import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { say } from './terminal.mjs';

const SCRIPTS = '_expo/static/js/web';
const START = /^__r[(](\d+)[)]/;
/** A module ends with its number and those of the modules that it names. */
const MODULE_END = /},(\d+),([[{].*)[)];\s*$/;

const readModule = (text) => {
  const [, id, names] = text.match(MODULE_END) ?? [];
  if (!id) throw new Error(`The program has a part of an unknown form: ${text.slice(0, 80)}`);
  const { paths, ...needed } = JSON.parse(names);
  return [Number(id), { text, needed: Object.values(needed) }];
};

/**
 * Cuts the program into what its entry names, in that order. Each part holds what it needs and no earlier one has, and
 * starts as soon as it is there.
 */
const cut = (program) => {
  const pieces = program.split(/^(?=__[dr][(])/m);
  const starts = pieces.filter((piece) => START.test(piece)).map((piece) => Number(piece.match(START)[1]));
  const modules = new Map(pieces.filter((piece) => !START.test(piece)).map(readModule));
  const entry = starts.pop();
  const take = (id) => {
    const module = modules.get(id);
    // What is fetched later stands in a file of its own.
    if (!module) return '';
    modules.delete(id);
    return module.text + module.needed.map(take).join('');
  };
  const { text, needed } = modules.get(entry);
  modules.delete(entry);
  const toPart = (ids) => `${ids.map(take).join('')}${ids.map((id) => `__r(${id});\n`).join('')}`;
  const [first, ...others] = needed;
  const parts = [toPart([...starts, first]), ...others.map((id) => toPart([id]))];
  if (modules.size > 0) throw new Error(`Nobody needs ${modules.size} modules of the program.`);
  return [...parts.slice(0, -1), `${text}${parts.at(-1)}__r(${entry});\n`];
};

const split = (folder) => {
  const scripts = join(folder, SCRIPTS);
  const whole = readdirSync(scripts).find((name) => /^index-[0-9a-f]+[.]js$/.test(name));
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const tag = html.match(new RegExp(`<script[^>]*${whole}[^>]*></script>`))?.[0];
  if (!tag) throw new Error('The page asks for its program in an unknown way.');
  const names = cut(readFileSync(join(scripts, whole), 'utf8')).map((part) => {
    const name = `index-${createHash('md5').update(part).digest('hex')}.js`;
    writeFileSync(join(scripts, name), part);
    return name;
  });
  writeFileSync(page, html.replace(tag, names.map((name) => tag.replace(whole, name)).join('')));
  rmSync(join(scripts, whole));
};

/**
 * Cuts the program that the page begins with, so that its first part runs while the browser still reads the others. That
 * makes the start faster, no more: a program of a form that another exporter may give it stays whole.
 */
export const splitProgram = (folder) => {
  try {
    split(folder);
  } catch (error) {
    say(`The web app starts a little slower, since its program could not be cut: ${error.message}`);
  }
};
