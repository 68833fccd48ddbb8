import type { PropsWithChildren, ReactNode } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { FocusArea } from '@/platform/focusArea';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { OverlaySpinner } from '@/screens/generic/OverlaySpinner';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { useIsKeyboardVisible } from '@/screens/generic/useIsKeyboardVisible';
import { useLandscapeKeyboardAvoidanceAnimation } from '@/screens/generic/useLandscapeKeyboardAvoidanceAnimation';
import { Colors } from '@/uikit/tokens/Colors';

interface Props extends PropsWithChildren {
  intlTitle: MessageId;
  testID: string;
  /** Space above the form in landscape, while the keyboard is closed. */
  landscapePadding: number;
  /** Covers the form while a request is pending. */
  isBusy: boolean;
  /** The last step has no back arrow, and staff cannot leave it while its request is pending. */
  isFinal?: boolean;
  /** The buttons. In portrait they are at the bottom of the screen, unless `isFooterInForm` is set. */
  footer: ReactNode;
  isFooterInForm?: boolean;
}

const ignoreCancel = () => {};

/** The layout of all steps of the recovery: a title, a form that moves up when the keyboard opens, and its buttons. */
export const RecoveryStep = (props: Props) => {
  const { intlTitle, testID, landscapePadding, isBusy, isFinal = false, footer, isFooterInForm = false } = props;
  const isLandscape = useIsAppContentOrientationLandscape();
  const isKeyboardVisible = useIsKeyboardVisible();
  const { style: paddingTop } = useLandscapeKeyboardAvoidanceAnimation(landscapePadding, 24);
  const isSpread = !isLandscape && !isKeyboardVisible && !isFooterInForm;
  return (
    <View style={styles.screen} testID={testID}>
      <FocusArea isOpen={!isBusy} style={styles.screen}>
        <PortraitNav intlTitle={intlTitle} shouldHideLeftButton={isFinal} />
        <ScrollView
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.page}
        >
          <Animated.View role="form" style={[styles.form, isSpread && styles.spread, paddingTop]}>
            <View>{props.children}</View>
            <View style={[styles.footer, isLandscape && isKeyboardVisible && styles.overKeyboard]}>{footer}</View>
          </Animated.View>
        </ScrollView>
      </FocusArea>
      {isBusy && (
        <FocusArea isOpen takesFocus onCancel={isFinal ? ignoreCancel : undefined} style={StyleSheet.absoluteFill}>
          <OverlaySpinner spinnerSize={48} backgroundColor={Colors.layer.floor1} />
        </FocusArea>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.layer.floor1 },
  page: { flexGrow: 1, alignItems: 'center' },
  form: { flexGrow: 1, width: 360, maxWidth: '100%', paddingTop: 24, paddingHorizontal: 24 },
  spread: { justifyContent: 'space-between' },
  footer: { paddingBottom: 24 },
  overKeyboard: { paddingBottom: 32 },
});
