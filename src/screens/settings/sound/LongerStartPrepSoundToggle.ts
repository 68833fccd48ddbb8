import type { MessageId } from '@/foundation/keys/messageIds';
import { setEnableLongerStartPrepSoundAction } from '@/rdx/settings/actions';
import { selectEnableLongerStartPrepSound } from '@/rdx/settings/selectors';
import { createSettingToggle } from '../createSettingToggle';

const createToggle = (intlId: MessageId) =>
  createSettingToggle(selectEnableLongerStartPrepSound, setEnableLongerStartPrepSoundAction, {
    intlId,
    intlValues: { defaultDurationSeconds: 6 },
    shouldWrapText: true,
    testID: $tid.screens.SoundScreen.longerStartPrepSoundToggle,
  });

export const LongerStartPrepSoundToggle = createToggle($tk.screens.Sound.longerStartPrepSoundToggle);

/** The same with a short label. */
export const CompactLongerStartPrepSoundToggle = createToggle($tk.screens.Sound.longerStartPrepSoundToggleCompactLabel);
