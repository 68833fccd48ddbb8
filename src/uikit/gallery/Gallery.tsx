/*
 * Draws the whole kit on one scrolling page: a title, then one block of specimens after another.
 * The sections get no props, so whatever a specimen needs to be tried out, such as an open dialog
 * or a chosen row, is kept as state inside its section. The order of the elements is simply the
 * order on the page. Children are drawn after the last section and scroll with the rest, so a
 * caller can add blocks of its own.
 */
import type { PropsWithChildren } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Text } from '../Text/Text';
import { Colors } from '../tokens/Colors';
import { BadgeSection } from './sections/BadgeSection';
import { ButtonSection } from './sections/ButtonSection';
import { ColorSection } from './sections/ColorSection';
import { DialogSection } from './sections/DialogSection';
import { IconSection } from './sections/IconSection';
import { InfoBoxSection } from './sections/InfoBoxSection';
import { ListSection } from './sections/ListSection';
import { MotionSection } from './sections/MotionSection';
import { NavigationButtonSection } from './sections/NavigationButtonSection';
import { SearchInputSection } from './sections/SearchInputSection';
import { SlidingButtonSection } from './sections/SlidingButtonSection';
import { SnackBarSection } from './sections/SnackBarSection';
import { StickyHeaderSection } from './sections/StickyHeaderSection';
import { SwitchSection } from './sections/SwitchSection';
import { TextInputSection } from './sections/TextInputSection';
import { TextSection } from './sections/TextSection';

/** For developers: the controls of the kit in all their states. */
export const Gallery = ({ children }: PropsWithChildren) => (
  <ScrollView testID="gallery" style={styles.page} contentContainerStyle={styles.content}>
    <Text type="HeadingM" style={styles.title}>
      UI kit
    </Text>
    <ButtonSection />
    <SwitchSection />
    <TextInputSection />
    <SearchInputSection />
    <SlidingButtonSection />
    <DialogSection />
    <SnackBarSection />
    <ListSection />
    <InfoBoxSection />
    <BadgeSection />
    <NavigationButtonSection />
    <StickyHeaderSection />
    <MotionSection />
    <IconSection />
    <TextSection />
    <ColorSection />
    {children}
  </ScrollView>
);

/**
 * The page style belongs to the scroll view's outer frame and the content style to its inner
 * container. With the padding on the container, it scrolls along with the sections and does not
 * shrink the visible area.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.layer.floor1 },
  content: { padding: 24 },
  title: { marginBottom: 24 },
});
