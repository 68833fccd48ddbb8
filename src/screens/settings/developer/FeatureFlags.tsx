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
  /** For a flag in a group: `group.flag`. */
  name: string;
  value: unknown;
  hasTopMargin?: boolean;
}

/** "new-password" keeps browsers from filling in a saved password. */
const hidden = { secureTextEntry: true, autoComplete: 'new-password' } as const;

const isStructure = (value: unknown) => typeof value === 'object' && value !== null;

const describe = (value: unknown) => (isStructure(value) ? JSON.stringify(maskSecrets(value)) : String(value ?? ''));

const ValueField = ({ name, value }: Props) => {
  // Decided once, because the text of a number may not be a number while it is typed, such as "." before ".5".
  const [isNumber] = useState(typeof value !== 'string');
  const [typed, setTyped] = useState<string>();
  const read = (text: string) => (isNumber && !Number.isNaN(Number(text)) ? Number(text) : text);
  // Keeps the text as it was typed, such as "0.", for as long as it stands for the current value.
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
        // Replacing a list or a record with a text would break the code that reads the flag.
        editable={!isStructure(value)}
        keyboardType={typeof value === 'number' ? 'numeric' : 'default'}
        {...(isSecretName(name) && hidden)}
        aria-label={name}
        style={styles.value}
      />
    </View>
  );
};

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
 * Returns the flags whose names contain the text. A group is returned with all of its flags if its own name matches,
 * otherwise only with the flags that match.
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

/** All flags with their values on this device, including those that developers have overridden. */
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
  // Lets long names wrap.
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
