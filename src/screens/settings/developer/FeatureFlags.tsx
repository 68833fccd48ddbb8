import { memo, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isRecord } from '@/foundation/collections/guards';
import { deepMerge } from '@/foundation/flags/deepMerge';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { isSecretName } from '@/foundation/masking/secretNames';
import { useFlags } from '@/rdx/flags/slice';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { PlainTextInput } from '@/uikit/PlainTextInput/PlainTextInput';
import { Text } from '@/uikit/Text/Text';
import { TextInput } from '@/uikit/TextInput/TextInput';
import { Toggle } from '@/uikit/Toggle/Toggle';
import { Colors } from '@/uikit/tokens/Colors';
import { SectionDivider } from './SectionDivider';
import { useDeveloperSetting } from './useDeveloperSetting';

interface Props {
  /** For a key of a group, both names with a point between them. */
  name: string;
  value: unknown;
  hasTopMargin?: boolean;
}

/** Nor does a browser put in a password that it remembers. */
const hidden = { secureTextEntry: true, autoComplete: 'new-password' } as const;

const isStructure = (value: unknown) => typeof value === 'object' && value !== null;

const describe = (value: unknown) => (isStructure(value) ? JSON.stringify(maskSecrets(value)) : String(value ?? ''));

const ValueField = ({ name, value }: Props) => {
  // A number stays one although its text may be none for a moment, as "." is on the way to ".5".
  const [isNumber] = useState(typeof value !== 'string');
  const [typed, setTyped] = useState<string>();
  const read = (text: string) => (isNumber && !Number.isNaN(Number(text)) ? Number(text) : text);
  // As it was typed, "0.", while it means the same.
  const text = typed !== undefined && read(typed) === value ? typed : describe(value);
  const change = (next: string) => {
    setTyped(next);
    developerSettings.setFlagValue(name, read(next));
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
const FeatureFlag = memo(function FeatureFlag(props: Props) {
  const { name, value, hasTopMargin } = props;
  return (
    <View style={[styles.row, hasTopMargin && styles.apart]}>
      <Text type="BodyLRegular" style={styles.name}>
        {name}
      </Text>
      {typeof value === 'boolean' ? (
        <Toggle aria-label={name} value={value} onValueChange={(isOn) => developerSettings.setFlagValue(name, isOn)} />
      ) : (
        <ValueField {...props} />
      )}
    </View>
  );
});

/**
 * The flags whose names hold the text, in their order. A group is found by its own name, with all of its flags, or by
 * theirs, with those alone.
 */
export const findFlags = (flags: object, search: string): [name: string, value: unknown][] => {
  const text = search.toLowerCase();
  const matches = ([name]: [string, unknown]) => name.toLowerCase().includes(text);
  return Object.entries(flags).flatMap(([name, value]): [string, unknown][] => {
    if (matches([name, value])) return [[name, value]];
    const inside = isRecord(value) ? Object.entries(value).filter(matches) : [];
    return inside.length > 0 ? [[name, Object.fromEntries(inside)]] : [];
  });
};

interface GroupProps {
  name: string;
  flags: object;
}

const FlagGroup = ({ name, flags }: GroupProps) => (
  <>
    <Text type="BodyMAccent" style={styles.inset}>
      {name}
    </Text>
    {Object.entries(flags).map(([key, value]) => (
      <FeatureFlag key={key} name={`${name}.${key}`} value={value} hasTopMargin />
    ))}
  </>
);

/** Every flag as it holds on this device, with what developers changed. */
export const FeatureFlags = () => {
  const flags = useFlags();
  const overrides = useDeveloperSetting(developerSettings.getFlags);
  const [search, setSearch] = useState('');
  const found = useMemo(() => findFlags(deepMerge(flags, overrides), search), [flags, overrides, search]);
  const isGroup = (position: number) => isRecord(found[position]?.[1]);
  return (
    <View>
      <Text type="HeadingXS" style={styles.inset}>
        Feature flags
      </Text>
      <View style={styles.search}>
        <TextInput
          value={search}
          onChangeText={setSearch}
          placeholder="Type to search"
          placeholderType="native"
          leftIconName="search"
          returnKeyType="search"
          maxNumberOfLines={1}
          actionIconName="circle-times-filled"
          actionRequiresText
          onActionPress={() => setSearch('')}
        />
      </View>
      {found.map(([name, value], position) =>
        isRecord(value) ? (
          <View key={name}>
            {position > 0 ? <SectionDivider /> : <View style={styles.blank} />}
            <FlagGroup name={name} flags={value} />
            {position < found.length - 1 && !isGroup(position + 1) && <SectionDivider />}
          </View>
        ) : (
          <FeatureFlag key={name} name={name} value={value} hasTopMargin={!isGroup(position - 1)} />
        ),
      )}
      {found.length === 0 && (
        <Text type="BodyMRegular" color={Colors.content.secondary} style={styles.nothing}>
          No results found
        </Text>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  inset: { paddingHorizontal: 24 },
  search: { paddingHorizontal: 24, paddingTop: 16 },
  blank: { height: 16 },
  nothing: { marginTop: 8, textAlign: 'center' },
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
