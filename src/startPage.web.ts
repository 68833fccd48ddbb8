import { prepareStorage } from '@/foundation/storage/prepareStorage';

const isGallery = new URLSearchParams(window.location.search).has('gallery');

// The start-up reads the encrypted store synchronously, so its key has to be available.
prepareStorage().then(() => (isGallery ? import('./gallery') : require('./startup')));
