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
 * Shows one turn later, hides at once. When one modal makes room for another in the same handler, the first is gone
 * before the second comes.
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

/** Takes no room, and cannot be pressed. */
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
 * The shared modal: the same content as a dialog in landscape and as a bottom sheet in portrait. What staff enter there
 * is kept by the component that draws the modal: an alert on an order takes the content away, and puts it back anew.
 */
export const CommonModalOrientationAware = (props: CommonModalOrientationAwareProps) => {
  const { modalType, width = DEFAULT_MODAL_WIDTH, hideClose, prevModal, children } = props;
  const { primaryButtonProps = hiddenButton, secondaryButtonProps = hiddenButton } = props;
  const isLandscape = useIsAppContentOrientationLandscape();
  const isDialog = modalType ? modalType === CommonModalType.Dialog : isLandscape;
  const { isShown, close } = useIsOpen(props, isDialog);
  const isDrawn = useThrottleIsVisible(isShown);
  const closeByHand = () => {
    close();
    prevModal?.open();
  };

  if (isDialog) {
    const onClose = hideClose ? undefined : closeByHand;
    return (
      <Modal {...props} {...{ isVisible: isDrawn, onClose, width, primaryButtonProps, secondaryButtonProps }}>
        <SafeAreaView edges={['bottom']}>{children}</SafeAreaView>
      </Modal>
    );
  }
  const hasButtons = Boolean(props.primaryButtonProps || props.secondaryButtonProps);
  return (
    <BottomSheet {...props} isVisible={isDrawn} onClose={close} onManualClose={closeByHand}>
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
