// JavaScript itself, React Native and Expo read these members of any object.
const ALWAYS_ASKED = new Set([
  'then',
  'toJSON',
  '__esModule',
  '$$typeof',
  'prototype',
  'getConstants',
  'default',
  'startObserving',
  'stopObserving',
  'removeListeners',
  // Sentry reads these in Expo's modules.
  'createdAt',
  'expoVersion',
]);
// The libraries also read constants that only exist on iOS.
const CONSTANT = /^[A-Z_]+$/;

const isExpected = (member) => typeof member !== 'string' || ALWAYS_ASKED.has(member) || CONSTANT.test(member);

/** Reports a fault when a missing member of the module is read. */
const makeStrict = (tablet, name, module) =>
  new Proxy(module, {
    get(target, member, receiver) {
      if (!(member in target) && !isExpected(member)) {
        tablet.fault(`${name}.${member} is not scripted`);
      }
      return Reflect.get(target, member, receiver);
    },
  });

const isNumber = (value) => typeof value === 'number';
const isObject = (value) => typeof value === 'object';

/** Checks for the declared types of arguments. Other types accept any value. */
const KINDS = {
  String: (value) => typeof value === 'string',
  Number: isNumber,
  Double: isNumber,
  Boolean: (value) => typeof value === 'boolean',
  Function: (value) => typeof value === 'function',
  Array: Array.isArray,
  Object: isObject,
  GenericObject: isObject,
  TypeAlias: isObject,
};

const isTaken = (kind, value) =>
  value === null || value === undefined ? kind.endsWith('?') : (KINDS[kind.replace('?', '')]?.(value) ?? true);

/** Checks a module against its declared types (scripts/lib/moduleSpecs.mjs), and each call of it (JavaTurboModule.cpp). */
const checkTypes = ({ fault }, name, module) => {
  const declared = MODULE_SPECS[name];
  if (!declared) return;
  for (const [member, value] of Object.entries(module)) {
    const kinds = declared[member];
    // The module leaves this member out on purpose.
    if (value === undefined) continue;
    if (kinds === undefined) fault(`${name}.${member} is scripted, but not declared by its library`);
    if (!kinds) continue;
    module[member] = (...args) => {
      // C++ modules accept fewer arguments.
      const isCountRight = name.endsWith('Cxx') ? args.length <= kinds.length : args.length === kinds.length;
      if (!isCountRight || !args.every((arg, index) => isTaken(kinds[index], arg))) {
        fault(`${name}.${member} takes (${kinds}), not ${JSON.stringify(args)}`);
      }
      return value.apply(module, args);
    };
  }
};

const createRegistry = (tablet, factories, absent) => {
  const made = new Map();
  return new Proxy(
    {},
    {
      get(_, name) {
        if (typeof name !== 'string' || name === '__esModule') return undefined;
        if (!made.has(name)) {
          const create = factories[name];
          if (!create && !absent.includes(name))
            tablet.fault(`the module ${name} is neither scripted nor entered in ABSENT`);
          made.set(name, create ? makeStrict(tablet, name, create()) : null);
        }
        return made.get(name);
      },
      has: (_, name) => name in factories,
      ownKeys: () => Object.keys(factories),
    },
  );
};

/** Makes the scripted modules available to the app, and reports a fault for any other one. */
export const installModules = (tablet, scripts, absent) => {
  const collect = (kind) => Object.assign({}, ...scripts.map((script) => script[kind]));
  const expoFactories = Object.fromEntries(
    Object.entries(collect('expoModules')).map(([name, create]) => [
      name,
      () => Object.assign(new globalThis.expo.NativeModule(), { __expo_module_name__: name }, create()),
    ]),
  );
  tablet.expoModules = createRegistry(tablet, expoFactories, absent);
  globalThis.expo.modules = tablet.expoModules;
  const factories = Object.fromEntries(
    Object.entries(collect('modules')).map(([name, module]) => {
      checkTypes(tablet, name, module);
      return [name, () => module];
    }),
  );
  globalThis.nativeModuleProxy = createRegistry(tablet, factories, absent);
};
