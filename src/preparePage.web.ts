// Defines the function by which import() loads parts of the program.
import 'expo';
import './retryLateParts';
import { prepareStorage } from '@/foundation/storage/prepareStorage';

// Both are slow in the browser, and the start-up needs them at once.
prepareStorage();
require('@/screens/appFrame/FontLoader');

// Meanwhile the next modules are loaded, in separate tasks so that the browser's answers are not delayed.
setTimeout(() => require('react-dom/client'));
setTimeout(() => require('@noble/ciphers/aes.js'));
