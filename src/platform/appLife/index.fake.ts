import type { AppLife, ForegroundState } from './contract';

interface FakeAppLife extends AppLife {
  /** "exit 100" or "restart", in order. */
  ends: string[];
  moveTo(state: ForegroundState): void;
  reset(): void;
}

let current: ForegroundState = 'active';
const listeners = new Set<(state: ForegroundState) => void>();

export const appLife: FakeAppLife = {
  ends: [],
  reset() {
    appLife.ends = [];
    current = 'active';
    listeners.clear();
  },
  moveTo(state) {
    current = state;
    for (const listener of listeners) listener(state);
  },
  getState: () => current,
  subscribeToState(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  exit: (code) => void appLife.ends.push(`exit ${code}`),
  restart: () => void appLife.ends.push('restart'),
  handleUncaughtErrors: () => {},
  handleNativeCrashes: () => {},
};
