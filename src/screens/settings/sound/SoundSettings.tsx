/*
 * Lets staff play a sound as a test and choose the longer preparation sound, in both layouts. A
 * press stores the chosen sound locally and dispatches it as a test; the modal shows while both
 * the local choice and the store say that a test is on. Whatever removes the modal, its cleanup
 * stops the sound, unless an order's sound has taken over. Stopping is thus left to the unmount,
 * and the other code just has to make the modal go away.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { AudioName } from '@/foundation/sounds/AudioName';
import type { RootState } from '@/rdx/allReducers';
import { playSoundAction, stopSoundAction } from '@/rdx/order/actions';
import { selectIsLastPlayedSoundTest } from '@/rdx/order/selectors';
import { Settings } from '@/rdx/settings/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { createPortraitPage } from '@/screens/settings/createPortraitPage';
import { createSettingToggle } from '@/screens/settings/createSettingToggle';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';

const texts = $tk.screens.Sound;
const ids = $tid.screens.SoundScreen;

interface TestSound {
  audioName: AudioName;
  /** The sound's name. */
  intlId: MessageId;
  /**
   * The label of the button that starts the test, apart from the name that the modal shows.
   */
  buttonIntlId: MessageId;
  testId: string;
}

/** The sounds that staff can test. Each one plays until the test ends. */
const testSounds: TestSound[] = [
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

interface Props {
  sound: TestSound;
  onClose(): void;
}

const { PlayingTestSoundModal: modal } = texts;
const { PlayingTestSoundModal: modalIds } = ids;

/** Shown while a sound is tested. The test ends when the modal unmounts, whatever the reason. */
const PlayingTestSoundModal = ({ sound: { audioName, intlId }, onClose }: Props) => {
  // Read through the store when the cleanup runs. A value from useSelector would be that of an
  // earlier render, and could still say "test" after an order's sound began.
  const { getState, dispatch } = useStore<RootState>();
  useEffect(
    () => () => {
      // An order may have started its own sound by now, which must not be stopped.
      if (selectIsLastPlayedSoundTest(getState())) dispatch(stopSoundAction(audioName));
    },
    [getState, dispatch, audioName],
  );
  // The inner useIntlMessage translates the sound's name for the title, as in: Playing "New order
  // sound". Both calls are hooks, so they must run on every render.
  return (
    <CommonModal
      isVisible
      modalType={CommonModalType.BottomSheet}
      title={useIntlMessage(modal.title, { soundName: useIntlMessage(intlId) })}
      onClose={onClose}
      primaryButtonProps={{
        type: 'Danger',
        intlId: modal.stopTestSoundBtn,
        testID: modalIds.stopTestSoundBtn,
        onPress: onClose,
      }}
      testID={modalIds.modal}
    >
      <View testID={modalIds.view}>
        <Text
          type="BodyMRegular"
          color={Colors.content.secondary}
          intlId={modal.notHearingSoundInstructions}
          testID={modalIds.notHearingSoundInstructions}
        />
      </View>
    </CommonModal>
  );
};

/** Lets staff hear whether the device is loud enough. */
export const SoundTesting = () => {
  const dispatch = useDispatch();
  const { appLog } = useAppServices();
  // undefined while no sound has been chosen or after the test was closed.
  const [tested, setTested] = useState<TestSound>();
  // An order's sound replaces the test sound, which ends the test.
  const isTestOn = useSelector(selectIsLastPlayedSoundTest);
  // Doesn't stop the sound itself: clearing the choice unmounts the modal, and its cleanup does
  // that. The stable identity keeps the focus effect below from running again on each render.
  const end = useCallback(() => setTested(undefined), []);
  // Nothing happens on focus; end is returned as the cleanup, so it runs when the screen loses
  // focus. A screen covered by another one can stay mounted, so waiting for an unmount wouldn't be
  // enough.
  useFocusEffect(useCallback(() => end, [end]));
  // isTest marks the sound in the store, which is what isTestOn and the modal's cleanup rely on.
  // Without it the modal wouldn't open for this sound.
  const start = (sound: TestSound) => {
    appLog.playingTestNotificationSound(sound.audioName);
    setTested(sound);
    dispatch(playSoundAction({ sound: sound.audioName, isTest: true }));
  };
  // Both conditions are needed: tested goes when staff close the modal, isTestOn when an order's
  // sound replaces the test.
  return (
    <View style={styles.column} testID={ids.view}>
      {testSounds.map((sound) => (
        <Button
          key={sound.audioName}
          type="Secondary"
          intlId={sound.buttonIntlId}
          testID={sound.testId}
          onPress={() => start(sound)}
        />
      ))}
      {tested && isTestOn && <PlayingTestSoundModal sound={tested} onClose={end} />}
    </View>
  );
};

/**
 * The 6 just fills the label. The long and the short version write the same setting, so a change
 * in one layout holds in the other.
 */
const createToggle = (intlId: MessageId) =>
  createSettingToggle(Settings.enableLongerStartPrepSound, {
    intlId,
    intlValues: { defaultDurationSeconds: 6 },
    shouldWrapText: true,
    testID: ids.longerStartPrepSoundToggle,
  });

const LongerStartPrepSoundToggle = createToggle(texts.longerStartPrepSoundToggle);

/** The same with a short label. */
const CompactLongerStartPrepSoundToggle = createToggle(texts.longerStartPrepSoundToggleCompactLabel);

/**
 * The testing buttons are kept to a narrow column, while the switch has the full width.
 */
export const SoundSettingsLandscape = () => (
  <View style={styles.page} testID={ids.view}>
    <LongerStartPrepSoundToggle />
    <View style={styles.narrow}>
      <SoundTesting />
    </View>
  </View>
);

/**
 * Uses the short label, and lets the buttons take the width of the page.
 */
export const SoundSettingsPortrait = createPortraitPage(
  () => (
    <View style={styles.page} testID={ids.view}>
      <CompactLongerStartPrepSoundToggle />
      <SoundTesting />
    </View>
  ),
  { intlTitle: texts.title, backBtnTestID: $tid.navigation.soundBackBtn },
);

/**
 * column belongs to SoundTesting and spaces its buttons in both layouts; narrow is for landscape
 * alone.
 */
const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, backgroundColor: Colors.layer.floor1 },
  narrow: { width: 312 },
  column: { gap: 16, paddingTop: 24 },
});
