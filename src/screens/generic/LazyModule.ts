import { useSyncExternalStore } from 'react';
import { loadWithRetries } from '@/foundation/loadWithRetries';

interface State<Module> {
  module?: Module;
  /** At least one attempt has failed, and none has succeeded yet. */
  hasFailed: boolean;
}

/** A lazily loaded module: browsers fetch its chunk when it is first needed, and retry until that succeeds. */
export class LazyModule<Module> {
  private state: State<Module> = { hasFailed: false };
  private loading?: Promise<void>;
  private readonly listeners = new Set<() => void>();

  constructor(private readonly importModule: () => Promise<Module>) {}

  readonly load = () => {
    this.loading ??= this.fetch();
    return this.loading;
  };

  readonly getState = () => this.state;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    this.load();
    return () => this.listeners.delete(listener);
  };

  private async fetch() {
    const module = await loadWithRetries(this.importModule, () => this.change({ hasFailed: true }));
    this.change({ module, hasFailed: false });
  }

  private change(state: State<Module>) {
    this.state = state;
    for (const listener of this.listeners) listener();
  }
}

export const useLazyModule = <Module>(lazyModule: LazyModule<Module>) =>
  useSyncExternalStore(lazyModule.subscribe, lazyModule.getState);
