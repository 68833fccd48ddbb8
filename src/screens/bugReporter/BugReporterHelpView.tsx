import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/uikit/Text/Text';

interface HelpSection {
  sectionTitle: string;
  sectionItems: string[];
}

export const BugReporterHelpView = memo(function BugReporterHelpView({ sections }: { sections: HelpSection[] }) {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {sections.map(({ sectionTitle, sectionItems }) => (
        <View key={sectionTitle} style={styles.section}>
          <Text type="BodyLAccent">{sectionTitle}</Text>
          {sectionItems.map((item) => (
            <View key={item} style={styles.item}>
              <Text type="BodyLRegular">•</Text>
              <Text type="BodyLRegular" style={styles.text}>
                {item}
              </Text>
            </View>
          ))}
        </View>
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { padding: 24, gap: 24 },
  section: { gap: 8 },
  item: { flexDirection: 'row', gap: 8 },
  text: { flex: 1 },
});
