import { useMount } from '@/foundation/react/useMount';
import { runAppCleanup } from './appCleanup';

/** Lets go of the app's resources when the component that calls it is taken down. */
export const useAppCleanupTrigger = () => useMount(() => runAppCleanup);
