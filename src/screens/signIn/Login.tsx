/*
 * Lays out the login page and connects the form to it. `useLoginForm` owns the texts and the
 * sending; its result goes to the fields, and its `submit` to the footer. Two layout callbacks
 * measure the scroll view and the footer and scroll the log-in button into view when the keyboard
 * takes up space. Orientation, keyboard and device enrolment change only the arrangement and the
 * link for new partners.
 */
import { useMemo, useRef, useState } from 'react';
import { Animated, type LayoutChangeEvent, Linking, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getDeviceMDMInfo } from '@/foundation/device/deviceIdentity';
import { refreshDeviceInfo } from '@/foundation/device/deviceInfo';
import { logger } from '@/foundation/logger';
import { useMount } from '@/foundation/react/useMount';
import { Path, Svg } from '@/platform/drawing';
import { selectPartnerOnboardingUrl } from '@/rdx/app/selectors';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { useIsKeyboardVisible } from '@/screens/generic/useIsKeyboardVisible';
import { useIsMounted } from '@/screens/generic/useIsMounted';
import { useLandscapeKeyboardAvoidanceAnimation } from '@/screens/generic/useLandscapeKeyboardAvoidanceAnimation';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { ConnectionNotice } from './ConnectionNotice';
import { LoginFields } from './LoginFields';
import { LoginFooter } from './LoginFooter';
import { useLoginForm } from './useLoginForm';

// One stroke for each letter or part of it.
const letters = [
  'M21 12V46q0 12 12 12',
  'M12 24h20',
  'M53.7 41a17 17 0 1 0 34 0a17 17 0 1 0 -34 0',
  'M87.7 24V58',
  'M108.4 24V58',
  'M108.4 41q0 -17 16 -17',
  'M145.1 24l16 34l16 -34',
  'M231.8 7q-12 0 -12 12V58',
  'M210.8 24h20',
  'M252.5 41a17 17 0 1 0 34 0a17 17 0 1 0 -34 0',
  'M307.2 41a17 17 0 1 0 34 0a17 17 0 1 0 -34 0',
  'M361.9 41a17 17 0 1 0 34 0a17 17 0 1 0 -34 0',
  'M395.9 7V58',
].join('');

/**
 * Only the outer size varies. The view box stays 408 by 67, the coordinates in which `letters` is
 * drawn, so a new size needs no new paths.
 */
interface WordMarkProps {
  width?: number;
  height?: number;
}

/** The platform's logo. */
const WordMark = ({ width = 268, height = 36 }: WordMarkProps) => (
  <Svg width={width} height={height} viewBox="0 0 408 67" aria-label="Tarv Food" role="img">
    <Path
      d={letters}
      fill="none"
      stroke={Colors.content.actionPrimary}
      strokeWidth={11}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

/**
 * Keeps the upper part of a view visible, down to `reach` points below its top: when the on-screen keyboard makes the scroll
 * view smaller, it scrolls down just far enough. On a tablet the keyboard takes half of the height.
 */
const useKeepInView = (reach: number) => {
  const scrollView = useRef<ScrollView>(null);
  // Memoized so that the handlers and the measurements behind them survive renders. A new `reach`
  // starts again with unmeasured values.
  return useMemo(() => {
    // Plain variables instead of state, because a measurement should move the scroll view and not
    // cause a render. Zero means not measured yet.
    let visibleHeight = 0;
    let top = 0;
    const scroll = () => {
      // With a reach of 96, a footer at 400 and a visible height of 300, 400 + 96 - 300 = 196
      // points are hidden, so it scrolls to 196. With a height of 600 the result is -104, and the
      // position is left alone.
      const hiddenHeight = top + reach - visibleHeight;
      if (visibleHeight > 0 && hiddenHeight > 0) scrollView.current?.scrollTo({ y: hiddenHeight, animated: false });
    };
    return {
      ref: scrollView,
      onScrollViewLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        // Runs when the keyboard opens or closes and changes the height. Either layout event may
        // come first, so both handlers try to scroll.
        visibleHeight = layout.height;
        scroll();
      },
      onViewLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        // `y` is relative to the card, which begins at the top of the scrolled content, so it
        // serves as a scroll offset. Anything placed above the card would have to be added.
        top = layout.y;
        scroll();
      },
    };
  }, [reach]);
};

/** Whether the device is enrolled in a mobile device management. */
const useIsEnrolled = () => {
  // Until the device information is there, the device counts as not enrolled and the partner link
  // is visible.
  const [isEnrolled, setIsEnrolled] = useState(false);
  const isMounted = useIsMounted();
  useMount(() => {
    refreshDeviceInfo().then(() => {
      // The enrolment is read after the refresh, not before, so that it reflects the new
      // information. Staff may have left the login by then, hence the check.
      if (isMounted()) setIsEnrolled(getDeviceMDMInfo().mdm_is_enrolled);
    });
  });
  return isEnrolled;
};

interface Props {
  /** Set by the account recovery, which has saved a new login. */
  route: { params?: { shouldRefreshCredentials?: boolean } };
}

/** From the top of the footer to the lower edge of the log-in button, with some space below it. */
const LOG_IN_BUTTON_REACH = 24 + 56 + 16;

/**
 * The catch turns a failure to open the page into a log entry, so callers need not handle the
 * promise.
 */
const openPartnerPage = (url: string) =>
  Linking.openURL(url).catch((error) => logger.error('Failed to open partner URL', error));

/** Where staff sign in with the user name and password of their restaurant. */
export const Login = ({ route }: Props) => {
  const partnerUrl = useSelector(selectPartnerOnboardingUrl);
  const isPortrait = !useIsAppContentOrientationLandscape();
  const isKeyboardVisible = useIsKeyboardVisible();
  const { style: landscapePadding } = useLandscapeKeyboardAvoidanceAnimation(168);
  const logInButton = useKeepInView(LOG_IN_BUTTON_REACH);
  // Without params, as on a normal start, this is false and typed text is kept. With true, the
  // saved login replaces it.
  const form = useLoginForm(Boolean(route.params?.shouldRefreshCredentials));
  const isEnrolled = useIsEnrolled();

  // Taps are "handled" by the scroll view's children, so the log-in button reacts to the first tap
  // even while the keyboard is open. The spinner takes the place of the fields alone; the footer
  // stays mounted and keeps its measured position up to date.
  return (
    <View style={styles.screen} testID={$tid.screens.Login.view}>
      <ConnectionNotice />
      <ScrollView
        ref={logInButton.ref}
        onLayout={logInButton.onScrollViewLayout}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.page}
      >
        <Animated.View
          role="form"
          style={[styles.card, isPortrait && !isKeyboardVisible && styles.spread, landscapePadding]}
        >
          <View style={[styles.centred, isPortrait && styles.portraitFields]}>
            <WordMark width={260} height={35} />
            {form.isLoading ? <Spinner size={48} /> : <LoginFields {...form} />}
          </View>
          <View onLayout={logInButton.onViewLayout} style={[styles.centred, isPortrait && styles.portraitFooter]}>
            <LoginFooter
              handleSubmit={form.submit}
              openPartnerUrl={() => openPartnerPage(partnerUrl)}
              isBecomePartnerVisible={!isEnrolled}
            />
          </View>
        </Animated.View>
      </ScrollView>
    </View>
  );
};

/**
 * `page` and `card` both grow to the full height, which gives `spread` room to push the footer to
 * the bottom. It is applied only in portrait without the keyboard; otherwise the footer follows
 * the fields directly.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.layer.floor1 },
  page: { flexGrow: 1, alignItems: 'center' },
  card: { flexGrow: 1, width: 312, marginBottom: 24, borderRadius: 8, backgroundColor: Colors.layer.floor2 },
  spread: { justifyContent: 'space-between' },
  centred: { alignItems: 'center' },
  portraitFields: { paddingTop: 84 },
  portraitFooter: { marginBottom: 6 },
});
