// Teaches the page to fetch parts of the program later.
import 'expo';
import { prepareStorage } from '@/foundation/storage/prepareStorage';

const isGallery = new URLSearchParams(window.location.search).has('gallery');

// A browser hands out the key of the encrypted store only after a while, and the start-up reads the store at once.
const storage = prepareStorage();
// Meanwhile the fonts are asked for.
require('@/screens/appFrame/FontLoader');
storage.then(() => (isGallery ? import('./gallery') : require('./startup')));
