// The native side of expo-modules-core: the `expo` global, its base classes, and functions that check their arguments as
// Kotlin does (AnyFunction.convertArgs).
const listenersOf = new WeakMap();
const getListeners = (emitter, name) => {
  const byName = listenersOf.get(emitter) ?? new Map();
  listenersOf.set(emitter, byName);
  if (!byName.has(name)) byName.set(name, new Set());
  return byName.get(name);
};
class EventEmitter {
  addListener(name, listener) {
    getListeners(this, name).add(listener);
    return { remove: () => this.removeListener(name, listener) };
  }
  removeListener(name, listener) {
    getListeners(this, name).delete(listener);
  }
  removeAllListeners(name) {
    getListeners(this, name).clear();
  }
  emit(name, ...args) {
    for (const listener of [...getListeners(this, name)]) listener.apply(this, args);
  }
  listenerCount(name) {
    return getListeners(this, name).size;
  }
}
class NativeModule extends EventEmitter {}
class SharedObject extends EventEmitter {
  release() {}
}
class SharedRef extends SharedObject {}

const isNumber = (value) => typeof value === 'number';
const isObject = (value) => typeof value === 'object' && !Array.isArray(value);

const KOTLIN_TYPES = {
  String: (value) => typeof value === 'string',
  Int: isNumber,
  Double: isNumber,
  Boolean: (value) => typeof value === 'boolean',
  Map: isObject,
  Bytes: (value) => ArrayBuffer.isView(value) || value instanceof ArrayBuffer,
  // java.net.URI refuses spaces and some other characters.
  URI: (value) => typeof value === 'string' && !/[\s"<>\\^`{|}]/.test(value),
};

const refuse = (code, message) => {
  throw Object.assign(new Error(message), { code });
};

export const installExpo = (tablet) => {
  const { fault, later, node } = tablet;
  const complain = (code, message) => {
    fault(message);
    refuse(code, message);
  };
  /** Arguments whose type has a question mark can be missing or null. */
  const check = (label, types, args) => {
    const required = types.findLastIndex((type) => !type.endsWith('?')) + 1;
    if (args.length < required || args.length > types.length) {
      complain('ERR_INVALID_ARGS_NUMBER', `${label}: ${args.length} arguments instead of ${types.length}`);
    }
    args.forEach((value, index) => {
      const type = types[index];
      const isRight =
        value === null || value === undefined ? type.endsWith('?') : KOTLIN_TYPES[type.replace('?', '')](value);
      if (!isRight)
        complain('ERR_ARGUMENT_CAST', `${label}: argument ${index + 1} is no ${type}: ${JSON.stringify(value)}`);
    });
  };
  const sync =
    (label, types, work) =>
    (...args) => {
      check(label, types, args);
      return work(...args);
    };
  const async =
    (label, types, work) =>
    async (...args) => {
      check(label, types, args);
      await new Promise(later);
      return work(...args);
    };
  tablet.expo = { SharedObject, SharedRef, sync, async, check, refuse };
  tablet.reload = () => {
    tablet.state.isRestarting = true;
  };

  globalThis.expo = {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    expoModulesCoreVersion: { version: '57.0.0', major: 57, minor: 0, patch: 0 },
    cacheDir: 'file:///data/user/0/food.tarv.partner/cache/',
    documentsDir: 'file:///data/user/0/food.tarv.partner/files/',
    uuidv4: () => node.crypto.randomUUID(),
    getViewConfig: () => null,
    reloadAppAsync: async () => tablet.reload(),
    installOnUIRuntime: () => {},
  };
};

export const expoCore = () => ({ modules: { ExpoModulesCore: { installModules: () => true } } });
