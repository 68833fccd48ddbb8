import { useRef } from 'react';
import { Animated, Keyboard, KeyboardAvoidingView, Linking, ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { logger } from '@/foundation/logger';
import { selectPartnerOnboardingUrl } from '@/rdx/app/selectors';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/selectors';
import { authenticateAsync } from '@/rdx/session/actions';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { TextInput } from '@/uikit/TextInput/TextInput';
import type { TextInputRef } from '@/uikit/TextInput/TextInputProps';
import { Colors } from '@/uikit/tokens/Colors';
import { ConnectionNotice } from './ConnectionNotice';
import { LoginFooter } from './LoginFooter';
import { useIsEnrolled } from './useIsEnrolled';
import { useIsKeyboardVisible } from './useIsKeyboardVisible';
import { useLandscapeKeyboardAvoidanceAnimation } from './useLandscapeKeyboardAvoidanceAnimation';
import { useLoginErrors } from './useLoginErrors';
import { useSavedLogin } from './useSavedLogin';
import { WordMark } from './WordMark';

interface Props {
  /** The account recovery saves a new login, and leads here for it. */
  route: { params?: { shouldRefreshCredentials?: boolean } };
}

const openPartnerPage = (url: string) =>
  Linking.openURL(url).catch((error) => logger.error('Failed to open partner URL', error));

/** Where staff sign in with the user name and password of their restaurant. */
export const Login = ({ route }: Props) => {
  const dispatch = useDispatch();
  const partnerUrl = useSelector(selectPartnerOnboardingUrl);
  const isLandscape = useIsAppContentOrientationLandscape();
  const isKeyboardVisible = useIsKeyboardVisible();
  const { style: avoidance } = useLandscapeKeyboardAvoidanceAnimation(168);
  const { login, isLoading, type } = useSavedLogin(Boolean(route.params?.shouldRefreshCredentials));
  const errors = useLoginErrors();
  const isEnrolled = useIsEnrolled();
  const passwordField = useRef<TextInputRef>(null);

  const submit = () => {
    Keyboard.dismiss();
    if (errors.check(login)) dispatch(authenticateAsync.request(login));
  };

  return (
    <View style={styles.screen} testID={$tid.screens.Login.view}>
      <ConnectionNotice />
      <KeyboardAvoidingView behavior="padding" style={styles.screen}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <Animated.View
            role="form"
            style={[styles.card, !isLandscape && !isKeyboardVisible && styles.spread, avoidance]}
          >
            <View style={[styles.centred, !isLandscape && styles.portraitContent]}>
              <WordMark width={260} height={35} />
              {isLoading ? (
                <Spinner size={48} />
              ) : (
                <>
                  <TextInput
                    testID={$tid.screens.Login.username}
                    placeholderIntlId={$tk.screens.Login.username}
                    value={login.username}
                    onChangeText={(username) => type({ username })}
                    onFocus={errors.dismiss}
                    onSubmitEditing={() => passwordField.current?.focus()}
                    submitBehavior="submit"
                    returnKeyType="next"
                    autoCapitalize="none"
                    autoCorrect={false}
                    autoComplete="username"
                    textContentType="username"
                    style={styles.username}
                    {...errors.username}
                  />
                  <TextInput
                    ref={passwordField}
                    testID={$tid.screens.Login.password}
                    placeholderIntlId={$tk.screens.Login.password}
                    value={login.password}
                    onChangeText={(password) => type({ password })}
                    onFocus={errors.dismiss}
                    onSubmitEditing={submit}
                    returnKeyType="go"
                    secureTextEntry
                    autoComplete="current-password"
                    textContentType="password"
                    style={styles.password}
                    {...errors.password}
                  />
                </>
              )}
            </View>
            <View style={[styles.centred, !isLandscape && styles.portraitFooter]}>
              <LoginFooter
                handleSubmit={submit}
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
  portraitContent: { paddingTop: 84 },
  portraitFooter: { marginBottom: 6 },
  username: { width: 312, marginTop: 24 },
  password: { width: 312, marginTop: 16 },
});
