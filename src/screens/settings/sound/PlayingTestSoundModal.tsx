/*
 * Ties the length of a sound test to the life of a modal. Closing it or pressing the button calls
 * onClose, after which the owner is expected to unmount it; the stop action is sent from the
 * cleanup, so other ways of unmounting end the test too.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { useStore } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { stopSoundAction } from '@/rdx/order/actions';
import { selectIsLastPlayedSoundTest } from '@/rdx/order/selectors';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import type { TestSound } from './testSounds';

interface Props {
  sound: TestSound;
  onClose(): void;
}

const texts = $tk.screens.Sound.PlayingTestSoundModal;
const ids = $tid.screens.SoundScreen.PlayingTestSoundModal;

/** Shows while a sound is tested. The test ends with it, however it goes away. */
export const PlayingTestSoundModal = ({ sound: { audioName, intlId }, onClose }: Props) => {
  // useStore gives access without a subscription. The cleanup needs the state at the moment it
  // runs; a value from useSelector would be the one from an earlier render.
  const { getState, dispatch } = useStore<RootState>();
  useEffect(
    () => () => {
      // By now an order may have called with a sound of its own.
      if (selectIsLastPlayedSoundTest(getState())) dispatch(stopSoundAction(audioName));
    },
    [getState, dispatch, audioName],
  );
  // isVisible is fixed, so the modal disappears by being unmounted. The sound's name is translated
  // first and then put into the title.
  return (
    <CommonModal
      isVisible
      modalType={CommonModalType.BottomSheet}
      title={useIntlMessage(texts.title, { soundName: useIntlMessage(intlId) })}
      onClose={onClose}
      primaryButtonProps={{
        type: 'Danger',
        intlId: texts.stopTestSoundBtn,
        testID: ids.stopTestSoundBtn,
        onPress: onClose,
      }}
      testID={ids.modal}
    >
      <View testID={ids.view}>
        <Text
          type="BodyMRegular"
          color={Colors.content.secondary}
          intlId={texts.notHearingSoundInstructions}
          testID={ids.notHearingSoundInstructions}
        />
      </View>
    </CommonModal>
  );
};
