import type { RootState } from '@/rdx/allReducers';

interface ReadableStore {
  getState(): RootState;
}

/** Pushes that ask the app for something and are shown to nobody. */
export const SILENT_NOTIFICATION_TYPES = ['collect_mobile_logs'];

let store: ReadableStore | undefined;

/** Work that a push starts runs outside the app's own tree, so the store is left here for it. */
export const initBackgroundTaskStore = (appStore: ReadableStore) => {
  store = appStore;
};

export const getBackgroundTaskStore = () => store;
