// First, because only touches after it unlock the sound.
import '@/platform/audio/speaker';
// Lets the page load chunks of the app on demand.
import 'expo';
import './retryChunks';
import { prepareStorage } from '@/foundation/storage/prepareStorage';

// These take the browser a while, and the start-up needs them at once.
prepareStorage();
require('@/screens/appFrame/FontLoader');

// In the meantime, the browser can load the modules that come next. Each has its own task, so that the results of the
// above are handled in between.
setTimeout(() => require('react-dom/client'));
setTimeout(() => require('@noble/ciphers/aes.js'));
