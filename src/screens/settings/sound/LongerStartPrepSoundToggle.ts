/*
 * Makes two switches for one setting that differ in their label alone.
 */
import type { MessageId } from '@/foundation/keys/messageIds';
import { Settings } from '@/rdx/settings/slice';
import { createSettingToggle } from '../createSettingToggle';

/**
 * The 6 goes into the label and sets no duration. Both switches share a test id, so a lookup by it
 * is ambiguous if they are shown together.
 */
const createToggle = (intlId: MessageId) =>
  createSettingToggle(Settings.enableLongerStartPrepSound, {
    intlId,
    intlValues: { defaultDurationSeconds: 6 },
    shouldWrapText: true,
    testID: $tid.screens.SoundScreen.longerStartPrepSoundToggle,
  });

export const LongerStartPrepSoundToggle = createToggle($tk.screens.Sound.longerStartPrepSoundToggle);

/** The same with a short label. */
export const CompactLongerStartPrepSoundToggle = createToggle($tk.screens.Sound.longerStartPrepSoundToggleCompactLabel);
