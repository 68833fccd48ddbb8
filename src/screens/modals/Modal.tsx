import { useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  type KeyboardEvent,
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
  TextInput,
  useWindowDimensions,
  View,
} from 'react-native';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { CloseButton } from './CloseButton';
import type { ModalFormProps } from './ModalProps';
import { ModalTitle } from './ModalTitle';
import { PortalAwareMessageDialog } from './PortalAwareMessageDialog';

interface KeyboardAwareScrollViewProps extends ScrollViewProps {
  /** Space between the focused text field and the keyboard. */
  extraScrollHeight?: number;
}

/** Scrolls the focused text field above the on-screen keyboard. */
const KeyboardAwareScrollView = ({
  extraScrollHeight = 0,
  contentContainerStyle,
  ...props
}: KeyboardAwareScrollViewProps) => {
  const scrollView = useRef<ScrollView>(null);
  const offset = useRef(0);
  const [coveredHeight, setCoveredHeight] = useState(0);

  useEffect(() => {
    const makeRoom = ({ endCoordinates: { screenY } }: KeyboardEvent) => {
      scrollView.current?.getNativeScrollRef()?.measureInWindow((_x, y, _width, height) => {
        setCoveredHeight(Math.max(0, y + height - screenY));
      });
      TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, y, _width, height) => {
        const hiddenHeight = y + height + extraScrollHeight - screenY;
        if (hiddenHeight > 0) scrollView.current?.scrollTo({ y: offset.current + hiddenHeight });
      });
    };
    const listeners = [
      Keyboard.addListener('keyboardDidShow', makeRoom),
      Keyboard.addListener('keyboardDidHide', () => setCoveredHeight(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [extraScrollHeight]);

  return (
    <ScrollView
      ref={scrollView}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={100}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      }}
      contentContainerStyle={[
        contentContainerStyle,
        coveredHeight > 0 && { paddingBottom: coveredHeight + extraScrollHeight },
      ]}
      {...props}
    />
  );
};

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
  const { height: windowHeight } = useWindowDimensions();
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
      style={{ minWidth: width, maxHeight: windowHeight }}
      containerStyle={[styles.container, !hasPrimary && !hasSecondary && styles.flush, props.containerStyleOverrides]}
    >
      <View
        style={[styles.content, { maxHeight: windowHeight - 120 }, !hasPrimary && hasSecondary && styles.nearButton]}
      >
        <View style={[styles.header, !hasTitleText && styles.toTheRight, !onClose && styles.centred]}>
          <View style={styles.title}>
            <ModalTitle {...props} isCentred={!onClose} />
          </View>
          {onClose && <CloseButton onPress={onClose} isIrreversible={props.isReadOnce} style={styles.close} />}
        </View>
        {props.scrollOffset ? (
          props.children
        ) : (
          <KeyboardAwareScrollView
            testID={$tid.components.Modal.scrollView}
            extraScrollHeight={props.extraKeyboardAvoidanceScrollHeight}
            contentContainerStyle={!hasTitleText && !props.renderTitle && styles.withoutTitle}
          >
            {props.children}
          </KeyboardAwareScrollView>
        )}
      </View>
    </PortalAwareMessageDialog>
  );
};

const styles = StyleSheet.create({
  container: { paddingTop: 12 },
  flush: { paddingBottom: 0 },
  content: { width: '100%' },
  // Closes the gap that the hidden primary button leaves above the secondary one.
  nearButton: { marginBottom: -20 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  toTheRight: { justifyContent: 'flex-end' },
  centred: { justifyContent: 'center' },
  title: { maxWidth: '90%' },
  close: { marginRight: -12 },
  withoutTitle: { paddingTop: 10 },
});
