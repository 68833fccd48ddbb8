import { Animated, KeyboardAvoidingView, Linking, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logger } from '@/foundation/logger';
import { selectPartnerOnboardingUrl } from '@/rdx/app/selectors';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { useIsKeyboardVisible } from '@/screens/generic/useIsKeyboardVisible';
import { useLandscapeKeyboardAvoidanceAnimation } from '@/screens/generic/useLandscapeKeyboardAvoidanceAnimation';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { ConnectionNotice } from './ConnectionNotice';
import { LoginFields } from './LoginFields';
import { LoginFooter } from './LoginFooter';
import { useIsEnrolled } from './useIsEnrolled';
import { useKeepInView } from './useKeepInView';
import { useLoginForm } from './useLoginForm';
import { WordMark } from './WordMark';

interface Props {
  /** The account recovery saves a new login, and leads here for it. */
  route: { params?: { shouldRefreshCredentials?: boolean } };
}

/** The log-in button ends this far below the fields, with some air under it. */
const LOG_IN_BUTTON_REACH = 24 + 56 + 16;

const openPartnerPage = (url: string) =>
  Linking.openURL(url).catch((error) => logger.error('Failed to open partner URL', error));

/** Where staff sign in with the user name and password of their restaurant. */
export const Login = ({ route }: Props) => {
  const partnerUrl = useSelector(selectPartnerOnboardingUrl);
  const isPortrait = !useIsAppContentOrientationLandscape();
  const isKeyboardVisible = useIsKeyboardVisible();
  const { style: landscapePadding } = useLandscapeKeyboardAvoidanceAnimation(168);
  const logInButton = useKeepInView(LOG_IN_BUTTON_REACH);
  const form = useLoginForm(Boolean(route.params?.shouldRefreshCredentials));
  const isEnrolled = useIsEnrolled();

  return (
    <View style={styles.screen} testID={$tid.screens.Login.view}>
      <ConnectionNotice />
      <KeyboardAvoidingView behavior="padding" style={styles.screen}>
        <ScrollView
          ref={logInButton.ref}
          onLayout={logInButton.onRoomLayout}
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
      </KeyboardAvoidingView>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.layer.floor1 },
  page: { flexGrow: 1, alignItems: 'center' },
  card: { flexGrow: 1, width: 312, marginBottom: 24, borderRadius: 8, backgroundColor: Colors.layer.floor2 },
  spread: { justifyContent: 'space-between' },
  centred: { alignItems: 'center' },
  portraitFields: { paddingTop: 84 },
  portraitFooter: { marginBottom: 6 },
});
