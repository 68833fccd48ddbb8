// react-native-worklets and Reanimated. There is no UI thread here: functions for it never run, and shared values keep
// their initial value.
const noop = () => {};
const WORKLET_FLAGS = { ENABLE_CROSS_RUNTIME_STACK_TRACES: true, IOS_DYNAMIC_FRAMERATE_ENABLED: true };
const REANIMATED_FLAGS = {
  EXPERIMENTAL_CSS_ANIMATIONS_FOR_SVG_COMPONENTS: true,
  USE_SYNCHRONIZABLE_FOR_MUTABLES: true,
  USE_COMMIT_HOOK_ONLY_FOR_REACT_COMMITS: true,
  FORCE_REACT_RENDER_FOR_SETTLED_ANIMATIONS: true,
};

const keep = (value) => ({ __serializableRef: true, kept: value });
const readKept = (synchronizable) => synchronizable.kept?.kept;

const workletsProxy = {
  loadUnpackers: noop,
  getStaticFeatureFlag: (name) => WORKLET_FLAGS[name] ?? false,
  setDynamicFeatureFlag: noop,
  createSynchronizable: keep,
  synchronizableGetDirty: readKept,
  synchronizableGetBlocking: readKept,
  synchronizableSetBlocking(synchronizable, value) {
    synchronizable.kept = value;
  },
  createShareable: (_id, initial) => keep(initial),
  scheduleOnUI: noop,
  runOnUISync: noop,
  registerCustomSerializable: noop,
  getUIRuntimeHolder: () => ({}),
  getUISchedulerHolder: () => ({}),
};

const reanimatedProxy = {
  getStaticFeatureFlag: (name) => REANIMATED_FLAGS[name] ?? false,
  getSettledUpdates: () => [],
};

export const worklets = () => ({
  modules: {
    WorkletsModule: {
      installTurboModule() {
        globalThis.__workletsModuleProxy = new Proxy(workletsProxy, {
          get: (target, name) => target[name] ?? (String(name).startsWith('create') ? keep : undefined),
        });
        return true;
      },
      start: () => true,
      toggleSlowAnimationsOnUIRuntime: () => false,
    },
    ReanimatedModule: {
      installTurboModule() {
        globalThis.__reanimatedModuleProxy = new Proxy(reanimatedProxy, {
          get: (target, name) => target[name] ?? (() => -1),
        });
        return true;
      },
    },
  },
});
