export { legacyMmkvStorage } from './legacyMmkvStorage';
export { loadStorage } from './loadStorage';
export { mmkvStorage } from './mmkvStorage';
export { clearStorage, getStorageItem, removeStorageItem, setStorageItem } from './storageItems';
export { generateUpdateVersion, getCurrentUpdateVersion, getCurrentUpdateVersionForDisplay } from './updateVersion';
