const { readFileSync } = require('node:fs');
const { dirname, isAbsolute, join, relative, sep } = require('node:path');

const EXPORT = /export [{] ([^}]+) [}] from ['"]([.][^'"]+)['"]/g;
const FORWARDED = /export [*] from ['"](@[^'"]+)['"]/g;

/** Name → the file that it comes from, as an index says. `toSource` says how to import from a file beside the index. */
const readIndex = (text, toSource) =>
  new Map(
    [...text.matchAll(EXPORT)].flatMap(([, names, path]) =>
      names.split(', ').map((entry) => {
        const [name, alias = name] = entry.split(' as ');
        return [alias, { name, source: toSource(path) }];
      }),
    ),
  );

const readRxjs = (file) => {
  const text = readFileSync(join(dirname(require.resolve('rxjs/package.json')), 'dist/esm', file), 'utf8');
  return readIndex(text, (path) => `rxjs/internal/${path.replace(/^.*internal[/]/, '')}`);
};

/**
 * These packages hide their files from everyone who doesn't name them by their place on the disk. It must be told from the
 * importing file: what is built is kept, and serves other copies of this folder too.
 */
const readNavigation = (name) => {
  const folder = join(dirname(require.resolve(`${name}/package.json`)), 'lib/module');
  const text = readFileSync(join(folder, 'index.js'), 'utf8');
  const forwarded = [...text.matchAll(FORWARDED)].flatMap(([, other]) => [...readNavigation(other)]);
  return new Map([...forwarded, ...readIndex(text, (path) => join(folder, path))]);
};

/**
 * Imports what is named straight from the file it stands in. By way of its index, the whole of a library would be loaded
 * and run before the first screen shows, most of it for nothing.
 */
module.exports = ({ types, caller }) => {
  const isForBrowser = caller((exporter) => exporter?.platform === 'web');
  const indexes = new Map([
    ['rxjs', readRxjs('index.js')],
    ['rxjs/operators', readRxjs('operators/index.js')],
    ...(isForBrowser
      ? ['core', 'elements', 'native'].map((name) => [
          `@react-navigation/${name}`,
          readNavigation(`@react-navigation/${name}`),
        ])
      : []),
  ]);

  const importFrom = ({ local, imported }, index, folder) => {
    const { name, source } = index.get(imported.name);
    const path = isAbsolute(source) ? `./${relative(folder, source).replaceAll(sep, '/')}` : source;
    return types.importDeclaration([types.importSpecifier(local, types.identifier(name))], types.stringLiteral(path));
  };

  return {
    visitor: {
      Program(program, { filename }) {
        for (const path of program.get('body')) {
          const index = path.isImportDeclaration() && indexes.get(path.node.source.value);
          if (!index) continue;
          const { specifiers } = path.node;
          // Types are in no index: their imports vanish by themselves.
          const isValue = ({ imported }) => index.has(imported?.name);
          const others = specifiers.filter((specifier) => !isValue(specifier));
          path.replaceWithMultiple([
            ...(others.length > 0 ? [types.importDeclaration(others, path.node.source)] : []),
            ...specifiers.filter(isValue).map((specifier) => importFrom(specifier, index, dirname(filename))),
          ]);
        }
        program.scope.crawl();
      },
    },
  };
};
