import { useCallback, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { DialogButtons } from '@/uikit/DialogButtons/DialogButtons';
import { BottomSheet } from './BottomSheet';
import { CommonModalType } from './CommonModalType';
import { Modal } from './Modal';
import type { CommonModalOrientationAwareProps } from './ModalProps';

/**
 * Shows a modal in the next tick, but hides it at once. When a handler closes one modal and opens another, the first is
 * unmounted before the second is mounted.
 */
const useThrottleIsVisible = (isVisible: boolean) => {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => {
    if (!isVisible) return;
    const turn = setTimeout(() => setIsDue(true));
    return () => {
      clearTimeout(turn);
      setIsDue(false);
    };
  }, [isVisible]);
  return isVisible && isDue;
};

export const DEFAULT_MODAL_WIDTH = 360;

const hiddenButton: ButtonProps = { style: { display: 'none' } };

const useIsOpen = ({ ref, isVisible, onOpen, onClose }: CommonModalOrientationAwareProps, isDialog: boolean) => {
  const [isOpen, setIsOpen] = useState(false);
  const isShown = isVisible ?? isOpen;
  const open = useCallback(() => {
    setIsOpen(true);
    onOpen?.();
  }, [onOpen]);
  const close = useCallback(() => {
    setIsOpen(false);
    onClose?.();
  }, [onClose]);
  useImperativeHandle(ref, () => ({ open, close, isDialog, isVisible: isShown }), [open, close, isDialog, isShown]);
  return { isShown, close };
};

/**
 * The shared modal: the same content as a dialog in landscape and as a bottom sheet in portrait. An order alert unmounts
 * the content for a while, so what staff enter belongs into the state of the component that renders the modal.
 */
export const CommonModalOrientationAware = (props: CommonModalOrientationAwareProps) => {
  const { modalType, width = DEFAULT_MODAL_WIDTH, hideClose, prevModal, children } = props;
  const { primaryButtonProps = hiddenButton, secondaryButtonProps = hiddenButton } = props;
  const isLandscape = useIsAppContentOrientationLandscape();
  const isDialog = modalType ? modalType === CommonModalType.Dialog : isLandscape;
  const { isShown, close } = useIsOpen(props, isDialog);
  const isRendered = useThrottleIsVisible(isShown);
  const closeByHand = () => {
    close();
    prevModal?.open();
  };

  if (isDialog) {
    const onClose = hideClose ? undefined : closeByHand;
    return (
      <Modal {...props} {...{ isVisible: isRendered, onClose, width, primaryButtonProps, secondaryButtonProps }}>
        <SafeAreaView edges={['bottom']}>{children}</SafeAreaView>
      </Modal>
    );
  }
  const hasButtons = Boolean(props.primaryButtonProps || props.secondaryButtonProps);
  return (
    <BottomSheet {...props} isVisible={isRendered} onClose={close} onManualClose={closeByHand}>
      <SafeAreaView edges={['bottom']}>
        {children}
        {hasButtons && (
          <View style={styles.buttons}>
            <DialogButtons
              buttonDirection="column"
              primaryButton={primaryButtonProps}
              secondaryButton={secondaryButtonProps}
            />
          </View>
        )}
      </SafeAreaView>
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  buttons: { marginTop: 25, marginHorizontal: -24 },
});
