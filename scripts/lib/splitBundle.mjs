import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { say } from './terminal.mjs';

const SCRIPTS = '_expo/static/js/web';
const START = /^__r[(](\d+)[)]/;
/** A module ends with its own id and those of the modules that it imports. */
const MODULE_END = /},(\d+),([[{].*)[)];\s*$/;

const readModule = (text) => {
  const [, id, imports] = text.match(MODULE_END) ?? [];
  if (!id) throw new Error(`unknown format of a module: ${text.slice(0, 80)}`);
  const { paths, ...imported } = JSON.parse(imports);
  return [Number(id), { text, imported: Object.values(imported) }];
};

/**
 * Splits the bundle into one for each import of its entry module, in the same order. Each contains the modules that it needs
 * and that no earlier one has, and runs as soon as it is loaded.
 */
const splitText = (bundle) => {
  const pieces = bundle.split(/^(?=__[dr][(])/m);
  const starts = pieces.filter((piece) => START.test(piece)).map((piece) => Number(piece.match(START)[1]));
  const modules = new Map(pieces.filter((piece) => !START.test(piece)).map(readModule));
  const entry = starts.pop();
  const take = (id) => {
    const module = modules.get(id);
    // Either taken already, or in the file of a lazily loaded chunk.
    if (!module) return '';
    modules.delete(id);
    return module.text + module.imported.map(take).join('');
  };
  const { text, imported } = modules.get(entry);
  modules.delete(entry);
  const toBundle = (ids) => `${ids.map(take).join('')}${ids.map((id) => `__r(${id});\n`).join('')}`;
  const [first, ...others] = imported;
  const bundles = [toBundle([...starts, first]), ...others.map((id) => toBundle([id]))];
  if (modules.size > 0) throw new Error(`${modules.size} modules are never imported`);
  return [...bundles.slice(0, -1), `${text}${bundles.at(-1)}__r(${entry});\n`];
};

const split = (folder) => {
  const scripts = join(folder, SCRIPTS);
  const original = readdirSync(scripts).find((name) => /^index-[0-9a-f]+[.]js$/.test(name));
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const tag = html.match(new RegExp(`<script[^>]*${original}[^>]*></script>`))?.[0];
  if (!tag) throw new Error('the page loads its bundle in an unknown way');
  const names = splitText(readFileSync(join(scripts, original), 'utf8')).map((bundle) => {
    const name = `index-${createHash('md5').update(bundle).digest('hex')}.js`;
    writeFileSync(join(scripts, name), bundle);
    return name;
  });
  writeFileSync(page, html.replace(tag, names.map((name) => tag.replace(original, name)).join('')));
  rmSync(join(scripts, original));
};

/**
 * Splits the page's first bundle, so that the first part of it runs while the browser is still loading the rest. This only
 * makes the start faster: if another version of the exporter writes another format, the bundle stays in one file.
 */
export const splitBundle = (folder) => {
  try {
    split(folder);
  } catch (error) {
    say(`The web app starts a little slower, because its bundle could not be split: ${error.message}`);
  }
};
