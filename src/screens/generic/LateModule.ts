/*
 * Fetches a module once for all its users and tells them about the state through
 * useSyncExternalStore. The first subscription or call of load starts the loop, which pauses for
 * five seconds after each failure and ends with the first success. Instances have to be shared
 * between renders, as they hold the result.
 */
import { useSyncExternalStore } from 'react';
import { logger } from '@/foundation/logger';

const PAUSE_BEFORE_NEXT_ATTEMPT = 5000;

interface State<Module> {
  module?: Module;
  /** It could not be fetched so far. */
  hasFailed: boolean;
}

const pause = () => new Promise((resolve) => setTimeout(resolve, PAUSE_BEFORE_NEXT_ATTEMPT));

/** A part of the program that a browser fetches only when it is wanted, and then tries until it comes. */
export class LateModule<Module> {
  private state: State<Module> = { hasFailed: false };
  private loading?: Promise<void>;
  private readonly listeners = new Set<() => void>();

  constructor(private readonly fetchModule: () => Promise<Module>) {}

  readonly load = () => {
    // The promise is kept after it settles, so later calls neither start a second loop nor fetch
    // again.
    this.loading ??= this.fetchUntilItComes();
    return this.loading;
  };

  readonly getState = () => this.state;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    this.load();
    return () => this.listeners.delete(listener);
  };

  private async fetchUntilItComes() {
    while (!this.state.module) {
      try {
        this.change({ module: await this.fetchModule(), hasFailed: false });
      } catch (error) {
        // Only the first failure is logged, or a long time offline would fill the log.
        if (!this.state.hasFailed) logger.error('A part of the app could not be loaded', error);
        this.change({ hasFailed: true });
        await pause();
      }
    }
  }

  private change(state: State<Module>) {
    // React compares snapshots by identity, so the state is replaced and not mutated.
    this.state = state;
    for (const listener of this.listeners) listener();
  }
}

export const useLateModule = <Module>(late: LateModule<Module>) => useSyncExternalStore(late.subscribe, late.getState);
