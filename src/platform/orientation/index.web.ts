import type { Orientation, ScreenOrientation } from './contract';

const readShape = (): ScreenOrientation => (window.innerHeight >= window.innerWidth ? 'portrait' : 'landscape');

let width = window.innerWidth;
let current = readShape();
const listeners = new Set<(orientation: ScreenOrientation) => void>();

// An on-screen keyboard takes its room from the page's height. Only a page that became wider or narrower was turned.
window.addEventListener('resize', () => {
  if (window.innerWidth === width) return;
  width = window.innerWidth;
  if (readShape() === current) return;
  current = readShape();
  for (const listener of listeners) listener(current);
});

// A page is turned by whoever changes the shape of its window, and cannot keep them from it.
export const orientation: Orientation = {
  get: () => current,
  subscribe(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  lockPortrait: async () => {},
  unlock: async () => {},
};
