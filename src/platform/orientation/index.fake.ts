import type { Orientation, ScreenOrientation } from './contract';

interface FakeOrientation extends Orientation {
  isLocked: boolean;
  turnTo(orientation: ScreenOrientation): void;
}

let current: ScreenOrientation = 'landscape';
const listeners = new Set<(orientation: ScreenOrientation) => void>();

export const orientation: FakeOrientation = {
  isLocked: false,
  turnTo(next) {
    current = next;
    for (const listener of listeners) listener(next);
  },
  get: () => current,
  subscribe(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  async lockPortrait() {
    orientation.isLocked = true;
  },
  async unlock() {
    orientation.isLocked = false;
  },
};
