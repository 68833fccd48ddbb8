// Teaches the page to fetch parts of the program later.
import 'expo';
import './retryLateParts';
import { prepareStorage } from '@/foundation/storage/prepareStorage';

// The browser takes its time for these; the start-up needs them at once.
prepareStorage();
require('@/screens/appFrame/FontLoader');

// Meanwhile it has time to load what comes next. Between the pieces its answers get through.
setTimeout(() => require('react-dom/client'));
setTimeout(() => require('@noble/ciphers/aes.js'));
