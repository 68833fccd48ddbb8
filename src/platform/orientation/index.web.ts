import type { Orientation, ScreenOrientation } from './contract';

const portrait = window.matchMedia('(orientation: portrait)');

const get = (): ScreenOrientation => (portrait.matches ? 'portrait' : 'landscape');

// A page is turned by whoever changes the shape of its window, and cannot keep them from it.
export const orientation: Orientation = {
  get,
  subscribe(listener) {
    const report = () => listener(get());
    portrait.addEventListener('change', report);
    return () => portrait.removeEventListener('change', report);
  },
  lockPortrait: async () => {},
  unlock: async () => {},
};
