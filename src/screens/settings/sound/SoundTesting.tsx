/*
 * Turns each entry of `testSounds` into a button. A press logs the sound, keeps it in local state
 * and asks the store to play it as a test. The modal is shown while a sound is kept here and the
 * store still counts a test as the last sound played, so either side can end it.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { playSoundAction } from '@/rdx/order/actions';
import { selectIsLastPlayedSoundTest } from '@/rdx/order/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { Button } from '@/uikit/Button/Button';
import { PlayingTestSoundModal } from './PlayingTestSoundModal';
import { type TestSound, testSounds } from './testSounds';

/** Lets staff hear whether the device is loud enough. */
export const SoundTesting = () => {
  const dispatch = useDispatch();
  const { appLog } = useAppServices();
  const [tested, setTested] = useState<TestSound>();
  // The sound of an order takes the place of the test, which is then over.
  const isTestOn = useSelector(selectIsLastPlayedSoundTest);
  const end = useCallback(() => setTested(undefined), []);
  // Nothing happens on focus: `end` is returned as the cleanup, so leaving the screen ends the
  // test. It must stay the same function between renders, or the cleanup would run after a press
  // and clear the sound just chosen.
  useFocusEffect(useCallback(() => end, [end]));
  const start = (sound: TestSound) => {
    appLog.playingTestNotificationSound(sound.audioName);
    setTested(sound);
    dispatch(playSoundAction({ sound: sound.audioName, isTest: true }));
  };
  return (
    <View style={styles.column} testID={$tid.screens.SoundScreen.view}>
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

const styles = StyleSheet.create({ column: { gap: 16, paddingTop: 24 } });
