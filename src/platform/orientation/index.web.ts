import type { Orientation, ScreenOrientation } from './contract';

const readShape = (): ScreenOrientation => (window.innerHeight >= window.innerWidth ? 'portrait' : 'landscape');

let width = window.innerWidth;
let current = readShape();
const listeners = new Set<(orientation: ScreenOrientation) => void>();

// An on-screen keyboard changes only the height of the page. That doesn't count as another orientation.
window.addEventListener('resize', () => {
  if (window.innerWidth === width) return;
  width = window.innerWidth;
  if (readShape() === current) return;
  current = readShape();
  for (const listener of listeners) listener(current);
});

// In a browser the orientation is the shape of the window, which a page can't lock.
export const orientation: Orientation = {
  get: () => current,
  subscribe(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  lockPortrait: async () => {},
  unlock: async () => {},
};
