export { setFlagsAction } from '@/foundation/flags/setFlagsAction';
