import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { isSecretName } from '@/foundation/masking/secretNames';
import { PlainTextInput } from '@/uikit/PlainTextInput/PlainTextInput';
import { Text } from '@/uikit/Text/Text';
import { Toggle } from '@/uikit/Toggle/Toggle';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  /** For a key of a group, both names with a point between them. */
  name: string;
  value: unknown;
  hasTopMargin?: boolean;
  onChangeFlag(name: string, value: boolean | number | string): void;
}

/** Nor does a browser put in a password that it remembers. */
const hidden = { secureTextEntry: true, autoComplete: 'new-password' } as const;

const isStructure = (value: unknown) => typeof value === 'object' && value !== null;

const describe = (value: unknown) => (isStructure(value) ? JSON.stringify(maskSecrets(value)) : String(value ?? ''));

const ValueField = ({ name, value, onChangeFlag }: Props) => {
  // A number stays one although its text may be none for a moment, as "." is on the way to ".5".
  const [isNumber] = useState(typeof value !== 'string');
  const [typed, setTyped] = useState<string>();
  const read = (text: string) => (isNumber && !Number.isNaN(Number(text)) ? Number(text) : text);
  // As it was typed, "0.", while it means the same.
  const text = typed !== undefined && read(typed) === value ? typed : describe(value);
  const change = (next: string) => {
    setTyped(next);
    onChangeFlag(name, read(next));
  };
  return (
    <View style={styles.frame}>
      <PlainTextInput
        value={text}
        onChangeText={change}
        // A text in the place of a list or a record would break what reads it.
        editable={!isStructure(value)}
        keyboardType={typeof value === 'number' ? 'numeric' : 'default'}
        {...(isSecretName(name) && hidden)}
        aria-label={name}
        style={styles.value}
      />
    </View>
  );
};

/** One flag and what it is set to. */
export const FeatureFlag = memo(function FeatureFlag(props: Props) {
  const { name, value, hasTopMargin, onChangeFlag } = props;
  return (
    <View style={[styles.row, hasTopMargin && styles.apart]}>
      <Text type="BodyLRegular" style={styles.name}>
        {name}
      </Text>
      {typeof value === 'boolean' ? (
        <Toggle aria-label={name} value={value} onValueChange={(isOn) => onChangeFlag(name, isOn)} />
      ) : (
        <ValueField {...props} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 24 },
  apart: { marginTop: 16 },
  // A long name is broken where the room ends.
  name: { flex: 1, minWidth: 0, fontSize: 16, marginRight: 16 },
  frame: {
    minWidth: 100,
    maxWidth: '40%',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: Colors.content.tertiary,
  },
  value: { textAlign: 'center' },
});
