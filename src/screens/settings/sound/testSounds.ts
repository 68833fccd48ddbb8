import type { MessageId } from '@/foundation/keys/messageIds';
import type { AudioName } from '@/foundation/sounds/AudioName';

const texts = $tk.screens.Sound;
const ids = $tid.screens.SoundScreen;

export interface TestSound {
  audioName: AudioName;
  /** The sound's name. */
  intlId: MessageId;
  buttonIntlId: MessageId;
  testId: string;
}

/** What staff can listen to. Each goes on until the test ends. */
export const testSounds: TestSound[] = [
  {
    audioName: 'incomingOrderRing',
    intlId: texts.incomingOrderSound,
    buttonIntlId: texts.testIncomingOrderSound,
    testId: ids.testIncomingOrderSound,
  },
  {
    audioName: 'startPrepRing',
    intlId: texts.startPreparationSound,
    buttonIntlId: texts.testStartPreparationSound,
    testId: ids.testStartPreparationSound,
  },
];
