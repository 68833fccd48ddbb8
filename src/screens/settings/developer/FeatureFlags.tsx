import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isRecord } from '@/foundation/collections/guards';
import { deepMerge } from '@/foundation/flags/deepMerge';
import { useFlags } from '@/rdx/flags/slice';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { Text } from '@/uikit/Text/Text';
import { TextInput } from '@/uikit/TextInput/TextInput';
import { Colors } from '@/uikit/tokens/Colors';
import { FeatureFlag } from './FeatureFlag';
import { SectionDivider } from './SectionDivider';
import { useDeveloperSetting } from './useDeveloperSetting';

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
      <FeatureFlag
        key={key}
        name={`${name}.${key}`}
        value={value}
        hasTopMargin
        onChangeFlag={developerSettings.setFlagValue}
      />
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
          <FeatureFlag
            key={name}
            name={name}
            value={value}
            hasTopMargin={!isGroup(position - 1)}
            onChangeFlag={developerSettings.setFlagValue}
          />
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
});
