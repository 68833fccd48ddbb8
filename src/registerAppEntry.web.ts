import { registerRootComponent } from 'expo';
import { errorManager } from '@/diagnostics/errorManager';
import { pause } from '@/foundation/pause';
import { AppEntry } from './AppEntry';
import { getApp } from './getApp';

/** After this time, the root component shows its own spinner, which offers a restart after a long wait. */
const READY_TIMEOUT_MS = 300;

errorManager.start();
// Until then, the page shows a spinner. The root component handles a failure.
const ready = getApp().catch(() => {});
Promise.race([ready, pause(READY_TIMEOUT_MS)]).then(() => registerRootComponent(AppEntry));
