import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { TextInput } from '@/uikit/TextInput/TextInput';
import type { TextInputRef } from '@/uikit/TextInput/TextInputProps';
import type { LoginForm } from './useLoginForm';

/** User name and password, with the properties by which password managers recognise them. */
export const LoginFields = ({ login, type, errors, submit }: LoginForm) => {
  const passwordField = useRef<TextInputRef>(null);
  return (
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
  );
};

const styles = StyleSheet.create({
  username: { width: 312, marginTop: 24 },
  password: { width: 312, marginTop: 16 },
});
