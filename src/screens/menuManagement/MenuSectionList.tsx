import { SectionList, type SectionListProps, StyleSheet } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';

/** A menu may have thousands of dishes. The fewer rows are rendered outside the screen, the sooner a list appears. */
export const RENDER_LIMITS = { initialNumToRender: 8, windowSize: 3, maxToRenderPerBatch: 5 };

/** Dishes or options under headings that scroll with them. */
export const MenuSectionList = <Item, Section>(props: SectionListProps<Item, Section>) => (
  <SectionList
    {...RENDER_LIMITS}
    stickySectionHeadersEnabled={false}
    keyboardShouldPersistTaps="handled"
    style={styles.list}
    contentContainerStyle={styles.content}
    {...props}
  />
);

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.layer.floor1 },
  content: { padding: 24 },
});
