const { readFileSync } = require('node:fs');
const { dirname, join } = require('node:path');

const EXPORT = /export [{] ([^}]+) [}] from '[.]{1,2}[/]internal[/]([^']+)'/g;

/** Name → the module inside the library that it comes from, as one of the library's indexes says. */
const readIndex = (file) => {
  const text = readFileSync(join(dirname(require.resolve('rxjs/package.json')), 'dist/esm', file), 'utf8');
  return new Map(
    [...text.matchAll(EXPORT)].flatMap(([, names, path]) =>
      names.split(', ').map((entry) => {
        const [name, alias = name] = entry.split(' as ');
        return [alias, { name, source: `rxjs/internal/${path}` }];
      }),
    ),
  );
};

/**
 * Imports what is named straight from the file it stands in. By way of its index, the whole of rxjs would be loaded and
 * run before the first screen shows, three quarters of it for nothing.
 */
module.exports = ({ types }) => {
  const indexes = new Map([
    ['rxjs', readIndex('index.js')],
    ['rxjs/operators', readIndex('operators/index.js')],
  ]);

  const importFrom = ({ local, imported }, index) => {
    const { name, source } = index.get(imported.name);
    return types.importDeclaration([types.importSpecifier(local, types.identifier(name))], types.stringLiteral(source));
  };

  return {
    visitor: {
      Program(program) {
        for (const path of program.get('body')) {
          const index = path.isImportDeclaration() && indexes.get(path.node.source.value);
          if (!index) continue;
          const { specifiers } = path.node;
          // Types are in no index: their imports vanish by themselves.
          const isValue = ({ imported }) => index.has(imported?.name);
          const others = specifiers.filter((specifier) => !isValue(specifier));
          path.replaceWithMultiple([
            ...(others.length > 0 ? [types.importDeclaration(others, path.node.source)] : []),
            ...specifiers.filter(isValue).map((specifier) => importFrom(specifier, index)),
          ]);
        }
        program.scope.crawl();
      },
    },
  };
};
