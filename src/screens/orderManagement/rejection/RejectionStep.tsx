import { StyleSheet, View } from 'react-native';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import type { CommonModalProps } from '@/screens/modals/ModalProps';
import { Button } from '@/uikit/Button/Button';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';

/** Beside the order list, a rejection asks in dialogs; where screens cover each other, in sheets. */
export type RejectionForm = 'dialog' | 'bottomSheet';

interface Props extends Pick<CommonModalProps, 'ref' | 'prevModal' | 'onOpen' | 'titleIntlId' | 'children'> {
  form: RejectionForm;
  /** Until then the button keeps its place unseen, so that the list does not jump. */
  canReject: boolean;
  onReject(): void;
  ids: { modal: string; view: string; confirmBtn: string };
}

/** One question on the way to a rejection, with the button that sends it. */
export const RejectionStep = ({ form, canReject, onReject, ids, children, ...modal }: Props) => {
  const isDialog = form === 'dialog';
  const button: ButtonProps = {
    type: 'Danger',
    intlId: $tk.global.actions.rejectOrder,
    disabled: !canReject,
    'aria-hidden': !canReject,
    onPress: onReject,
    style: [styles[form], !canReject && styles.unseen],
    testID: ids.confirmBtn,
  };
  return (
    <CommonModal
      {...modal}
      modalType={isDialog ? CommonModalType.Dialog : CommonModalType.BottomSheet}
      primaryButtonProps={isDialog ? button : undefined}
      testID={ids.modal}
    >
      <View testID={ids.view}>
        {children}
        {!isDialog && <Button {...button} />}
      </View>
    </CommonModal>
  );
};

const styles = StyleSheet.create({
  dialog: { marginTop: -8 },
  bottomSheet: { marginTop: 16 },
  unseen: { opacity: 0 },
});
