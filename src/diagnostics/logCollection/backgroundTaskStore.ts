import type { RootState } from '@/rdx/allReducers';

interface ReadableStore {
  getState(): RootState;
}

/** Push notifications that start background work and aren't shown. */
export const SILENT_NOTIFICATION_TYPES = ['collect_mobile_logs'];

let store: ReadableStore | undefined;

/** Background work that a push starts runs outside of the React tree, so it gets the store from here. */
export const initBackgroundTaskStore = (appStore: ReadableStore) => {
  store = appStore;
};

export const getBackgroundTaskStore = () => store;
