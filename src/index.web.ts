import { prepareStorage } from '@/foundation/storage/prepareStorage';

// A browser hands out the key of the encrypted store only after a while, and the start-up reads the store at once.
prepareStorage().then(() => require('./startup'));
