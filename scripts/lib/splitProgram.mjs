import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const SCRIPTS = '_expo/static/js/web';
const PARTS = 4;

/** Cuts before modules, into pieces of about the same length. */
const cut = (program) => {
  const parts = [''];
  for (const module of program.split(/^(?=__d[(])/m)) {
    if (parts.at(-1).length >= program.length / PARTS) parts.push('');
    parts[parts.length - 1] += module;
  }
  return parts;
};

/** Cuts the program that the page begins with. A browser fetches and parses the parts side by side, and runs them in turn. */
export const splitProgram = (folder) => {
  const scripts = join(folder, SCRIPTS);
  const whole = readdirSync(scripts).find((name) => /^index-[0-9a-f]+[.]js$/.test(name));
  const names = cut(readFileSync(join(scripts, whole), 'utf8')).map((part) => {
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
