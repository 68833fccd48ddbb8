/*
 * Gives the gallery its common layout: a titled block whose specimens flow in rows and wrap, each
 * with a caption under it. Sections nest the second component inside the first.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../Text/Text';
import { Colors } from '../tokens/Colors';

/** One component of the kit in all its states. */
export const Section = ({ title, children }: PropsWithChildren<{ title: string }>) => (
  <View style={styles.section}>
    <Text type="HeadingXS">{title}</Text>
    <View style={styles.specimens}>{children}</View>
  </View>
);

/** One state, with its name below. */
export const Specimen = ({ name, width, children }: PropsWithChildren<{ name: string; width?: number }>) => (
  <View style={[styles.specimen, width ? { width } : styles.natural]}>
    {children}
    <Text type="BodyXSRegular" color={Colors.content.secondary}>
      {name}
    </Text>
  </View>
);

/**
 * The natural style applies only when a specimen has no width: its children then keep their own
 * size. With a width, such as 320, they stretch to fill it.
 */
const styles = StyleSheet.create({
  section: { gap: 16, paddingVertical: 24, borderTopWidth: 1, borderColor: Colors.border.separator },
  specimens: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 16 },
  specimen: { gap: 4 },
  natural: { alignItems: 'flex-start' },
});
