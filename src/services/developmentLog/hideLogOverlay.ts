import { clientEnv } from '@/config';
import { logOverlay } from '@/platform/logOverlay';

if (clientEnv.DISABLE_YELLOW_BOX_WARNINGS) logOverlay.hide();
