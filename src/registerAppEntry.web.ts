import { registerRootComponent } from 'expo';
import { errorManager } from '@/diagnostics/errorManager';
import { pause } from '@/foundation/pause';
import { AppEntry } from './AppEntry';
import { getApp } from './getApp';

/** After that the root component draws its own spinner, which offers a restart to those who wait for long. */
const PATIENCE_IN_MS = 300;

errorManager.start();
// Until then the page shows one. The root component hears of a failure.
const ready = getApp().catch(() => {});
Promise.race([ready, pause(PATIENCE_IN_MS)]).then(() => registerRootComponent(AppEntry));
