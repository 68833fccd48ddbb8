import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

/** The folders in which React Native's code generator looks for the types of native modules. */
const findFolders = () => {
  const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8'));
  const ofLibraries = Object.keys(dependencies).flatMap((name) => {
    const folder = join('node_modules', name);
    const { codegenConfig } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
    return codegenConfig?.jsSrcsDir ? [join(folder, codegenConfig.jsSrcsDir)] : [];
  });
  return ['node_modules/react-native/src/private', ...ofLibraries];
};

const findFiles = (folder) =>
  readdirSync(folder, { recursive: true })
    .filter((path) => /(^|\/)Native\w+(?<!IOS)\.(js|ts)$/.test(path))
    .map((path) => join(folder, path));

const toKind = ({ optional, typeAnnotation }) => {
  const isNullable = typeAnnotation.type === 'NullableTypeAnnotation';
  const { type } = isNullable ? typeAnnotation.typeAnnotation : typeAnnotation;
  return type.replace('TypeAnnotation', '') + (isNullable || optional ? '?' : '');
};

/** Returns the members that each native module declares: the types of the arguments for functions, null for others. */
export const readModuleSpecs = () => {
  // A dependency of React Native. Required here, because it may not have been installed when this module was loaded.
  const require = createRequire(createRequire(import.meta.url).resolve('react-native/package.json'));
  const { FlowParser } = require('@react-native/codegen/lib/parsers/flow/parser');
  const { TypeScriptParser } = require('@react-native/codegen/lib/parsers/typescript/parser');
  const parsers = { js: new FlowParser(), ts: new TypeScriptParser() };
  const modules = findFolders()
    .flatMap(findFiles)
    // The other files declare views, or only export another module.
    .filter((file) => readFileSync(file, 'utf8').includes('extends TurboModule'))
    .flatMap((file) => Object.values(parsers[file.split('.').at(-1)].parseFile(file).modules));
  return Object.fromEntries(
    modules.map(({ moduleName, spec }) => [
      moduleName,
      Object.fromEntries(
        [...spec.methods, ...spec.eventEmitters].map(({ name, typeAnnotation }) => [
          name,
          typeAnnotation.params?.map(toKind) ?? null,
        ]),
      ),
    ]),
  );
};
