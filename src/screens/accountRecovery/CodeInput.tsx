import { type Ref, useEffect, useRef } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { touchables } from '@/platform/touchables';
import { useIsMounted } from '@/screens/generic/useIsMounted';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { useCombinedRefs } from '@/uikit/useCombinedRefs';

interface Props {
  code: string;
  targetCodeLength: number;
  onChange(code: string): void;
  /** Called automatically, shortly after the code is complete. */
  verifyCode(code: string): void;
  /** Enter was pressed. */
  onSubmit(): void;
  hasError: boolean;
  /** What a screen reader says. */
  label: string | undefined;
  testID: string;
  ref?: Ref<TextInput>;
}

// Gives staff time to see the last digit.
const PAUSE_BEFORE_CHECK_IN_MS = 100;

const useVerification = ({ code, targetCodeLength, verifyCode }: Props) => {
  const verify = useRef(verifyCode);
  const isMounted = useIsMounted();
  useEffect(() => {
    verify.current = verifyCode;
  });
  useEffect(() => {
    if (code.length !== targetCodeLength) return;
    setTimeout(() => isMounted() && verify.current(code), PAUSE_BEFORE_CHECK_IN_MS);
  }, [code, targetCodeLength, isMounted]);
};

/** A row of boxes, one for each character. Staff actually type into a single text field, which is invisible. */
export const CodeInput = (props: Props) => {
  const { code, targetCodeLength, onChange, onSubmit, hasError, label, testID } = props;
  const field = useCombinedRefs(props.ref);
  useVerification(props);
  const openKeyboard = () => {
    // If staff have closed the keyboard, the field still has the focus, and focusing it again would not open the keyboard.
    field.current?.blur();
    field.current?.focus();
  };
  return (
    <touchables.withoutFeedback accessible={false} tabIndex={-1} leavesFocus onPress={openKeyboard} style={styles.row}>
      <TextInput
        ref={field}
        value={code}
        onChangeText={(text) => !Number.isNaN(Number(text)) && onChange(text)}
        onSubmitEditing={onSubmit}
        maxLength={targetCodeLength}
        keyboardType="number-pad"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        caretHidden
        aria-label={label}
        testID={testID}
        style={styles.field}
      />
      {Array.from({ length: targetCodeLength }, (_, index) => (
        <View
          key={index}
          aria-hidden
          style={[styles.box, index <= code.length && styles.active, hasError && styles.wrong]}
        >
          <Text style={styles.character}>{code[index]}</Text>
        </View>
      ))}
    </touchables.withoutFeedback>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  field: { position: 'absolute', width: 1, height: 1, padding: 0, opacity: 0 },
  box: {
    width: 44,
    flexShrink: 1,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: Colors.bg.neutralSecondary,
  },
  active: { borderWidth: 2, borderColor: Colors.border.actionPrimary, backgroundColor: Colors.transparent },
  wrong: { borderWidth: 2, borderColor: Colors.border.dangerPrimary },
  character: { fontSize: 16, lineHeight: 24, color: Colors.content.primary },
});
