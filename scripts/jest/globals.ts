import '@/foundation/globals';
