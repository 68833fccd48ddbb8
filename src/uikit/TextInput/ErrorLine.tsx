import { StyleSheet } from 'react-native';
import { Text } from '../Text/Text';
import { Colors } from '../tokens/Colors';
import type { TextInputProps } from './TextInputProps';
import type { FieldView } from './useFieldView';

/** Says below the field what is wrong with it, and is read out as soon as it appears. */
export function ErrorLine({ view, ...props }: TextInputProps & { view: FieldView }) {
  const { errorText, errorIntlId, errorIntlValues, testID } = props;
  if (view.state !== 'error' || !(errorText || errorIntlId)) return null;
  return (
    <Text
      {...view.scaling}
      {...(!errorText && errorIntlId && { intlId: errorIntlId, intlValues: errorIntlValues })}
      type={view.layout.errorMessageFontTypeName}
      color={Colors.content.dangerPrimary}
      role="alert"
      aria-live="assertive"
      testID={testID && `${testID}.error`}
      style={styles.line}
    >
      {errorText}
    </Text>
  );
}

const styles = StyleSheet.create({ line: { marginTop: 4, fontVariant: ['tabular-nums'] } });
