import { ScrollView, StyleSheet, View } from 'react-native';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { CloseButton } from './CloseButton';
import type { ModalFormProps } from './ModalProps';
import { ModalTitle } from './ModalTitle';
import { PortalAwareMessageDialog } from './PortalAwareMessageDialog';

interface Props extends ModalFormProps {
  isVisible: boolean;
  /** Without it there is no close button, and Escape does nothing. */
  onClose?(): void;
  primaryButtonProps: ButtonProps;
  secondaryButtonProps: ButtonProps;
  width: number;
}

/** The dialog form of a shared modal. */
export const Modal = (props: Props) => {
  const { isVisible, onClose, primaryButtonProps, secondaryButtonProps, width } = props;
  if (!isVisible) return null;

  const hasPrimary = Boolean(primaryButtonProps.onPress);
  const hasSecondary = Boolean(secondaryButtonProps.onPress);
  const hasTitleText = Boolean(props.titleIntlId || props.title);
  return (
    <PortalAwareMessageDialog
      modal
      modalProps={{ statusBarTranslucent: true, onRequestClose: onClose }}
      testID={props.testID}
      staysOnTop={props.staysOnTop}
      buttonDirection="column"
      primaryButton={primaryButtonProps}
      secondaryButton={secondaryButtonProps}
      style={[styles.card, { minWidth: width }]}
      containerStyle={[styles.container, !hasPrimary && !hasSecondary && styles.flush, props.containerStyleOverrides]}
    >
      <View style={[styles.content, !hasPrimary && hasSecondary && styles.nearButton]}>
        <View style={[styles.header, !hasTitleText && styles.toTheRight, !onClose && styles.centred]}>
          <View style={styles.title}>
            <ModalTitle {...props} isCentred={!onClose} />
          </View>
          {onClose && <CloseButton onPress={onClose} isIrreversible={props.isReadOnce} style={styles.close} />}
        </View>
        {props.scrollOffset ? (
          props.children
        ) : (
          <ScrollView
            testID={$tid.components.Modal.scrollView}
            keyboardShouldPersistTaps="handled"
            showsVerticalScrollIndicator={false}
            contentContainerStyle={!hasTitleText && !props.renderTitle && styles.withoutTitle}
          >
            {props.children}
          </ScrollView>
        )}
      </View>
    </PortalAwareMessageDialog>
  );
};

const styles = StyleSheet.create({
  card: { flexShrink: 1, marginVertical: 32 },
  container: { flexShrink: 1, paddingTop: 12 },
  flush: { paddingBottom: 0 },
  content: { flexShrink: 1, width: '100%' },
  // Closes the gap that the hidden primary button leaves above the secondary one.
  nearButton: { marginBottom: -20 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  toTheRight: { justifyContent: 'flex-end' },
  centred: { justifyContent: 'center' },
  title: { maxWidth: '90%' },
  close: { marginRight: -12 },
  withoutTitle: { paddingTop: 10 },
});
