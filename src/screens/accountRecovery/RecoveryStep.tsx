import type { PropsWithChildren, ReactNode } from 'react';
import { Animated, KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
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
  /** Space over the form in landscape, while no keyboard needs it. */
  landscapePadding: number;
  /** Covers the form while a request runs. */
  isBusy: boolean;
  /** The last step: there is no arrow back, and a request that runs cannot be left. */
  isFinal?: boolean;
  /** The buttons. In portrait they stand at the bottom edge, unless they belong to the form. */
  footer: ReactNode;
  isFooterInForm?: boolean;
}

const stay = () => {};

/** What the steps of the recovery have in common: a title, a form that makes way for the keyboard, and its buttons. */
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
        <KeyboardAvoidingView behavior="padding" style={styles.screen}>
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
        </KeyboardAvoidingView>
      </FocusArea>
      {isBusy && (
        <FocusArea isOpen takesFocus onCancel={isFinal ? stay : undefined} style={StyleSheet.absoluteFill}>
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
