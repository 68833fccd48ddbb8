/*
 * Shows the sticky header over small scrolling screens, in three set-ups: floating icons, a
 * sliding modal header, and extra strips. Each screen owns a shared value that its scroll handler
 * fills and its header reads, so the screens scroll independently. The strips of the last screen
 * work through state held by the section, which decides whether the hidable strip is active.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { Button } from '../../Button/Button';
import { NavigationIconButton } from '../../NavigationButtons/NavigationIconButton';
import { StickyHeader, type StickyHeaderProps } from '../../StickyHeader/StickyHeader';
import { StickyHeaderTitle } from '../../StickyHeader/StickyHeaderTitle';
import { Text } from '../../Text/Text';
import { Colors } from '../../tokens/Colors';
import { Section, Specimen } from '../Section';

/**
 * The scroll position is left out because each screen creates its own; a caller cannot pass one by
 * mistake.
 */
type HeaderProps = Omit<StickyHeaderProps, 'scrollY'>;

/**
 * Enough rows to scroll: the picture is 160 high and eight rows have at least 32 of padding each,
 * so the content exceeds 416 in a frame of 360. The names are also the keys.
 */
const DISHES = ['Margherita', 'Funghi', 'Capricciosa', 'Marinara', 'Calzone', 'Diavola', 'Tonno', 'Ortolana'];

/** A small screen whose picture scrolls away under the header. */
const Screen = ({ name, ...props }: HeaderProps & { name: string }) => {
  // A shared value can change on each scroll event without rendering the screen again.
  const scrollY = useSharedValue(0);
  const follow = useAnimatedScrollHandler(({ contentOffset }) => {
    scrollY.value = contentOffset.y;
  });
  // The header comes after the scroll view and is therefore drawn on top of it. Its children
  // arrive within the spread props. The name is part of the test IDs, so it must be unique among
  // the screens.
  return (
    <Specimen name={name}>
      <View style={styles.screen}>
        <Animated.ScrollView onScroll={follow} scrollEventThrottle={16} testID={`StickyHeader.${name}.screen`}>
          <View style={styles.picture} />
          {DISHES.map((dish) => (
            <Text key={dish} type="BodyMRegular" style={styles.dish}>
              {dish}
            </Text>
          ))}
        </Animated.ScrollView>
        <StickyHeader
          {...props}
          scrollY={scrollY}
          testIDs={{
            view: `StickyHeader.${name}.view`,
            backButton: `StickyHeader.${name}.back`,
            bottomComponent: `StickyHeader.${name}.bottom`,
            hidableComponent: `StickyHeader.${name}.hidable`,
          }}
        />
      </View>
    </Specimen>
  );
};

/**
 * The rest parameter gathers the button's text and handler.
 */
const Strip = ({ text, ...action }: { text: string; actionText: string; onPress(): void }) => (
  <View style={styles.strip}>
    <Text type="BodyMRegular">{text}</Text>
    <Button type="GhostSmall" onPress={action.onPress}>
      {action.actionText}
    </Button>
  </View>
);

/**
 * Lets the headers have a back handler without leaving the gallery.
 */
const goBack = () => {};

export const StickyHeaderSection = () => {
  // Starts active. "Hide" in the hidable strip sets it to false, and "Notice" in the bottom strip
  // brings it back. Each sets a fixed value, so pressing twice does no more than pressing once.
  const [isNoticeWanted, setIsNoticeWanted] = useState(true);
  return (
    <Section title="StickyHeader">
      <Screen
        name="floating"
        hasFloatingIcons
        onBackButtonPress={goBack}
        renderTopRightButton={(floating, shadowOpacity) => (
          <NavigationIconButton
            iconName="search"
            aria-label="Search"
            floating={floating}
            shadowOpacity={shadowOpacity}
            hasMarginHorizontal
          />
        )}
      >
        <StickyHeaderTitle title="Pizza" hasFloatingIcons />
      </Screen>
      <Screen name="sliding" animation="slideDownAnimation" isModal onBackButtonPress={goBack}>
        <StickyHeaderTitle title="Pizza, all sizes and toppings" align="left" numberOfIconsRight={0} />
      </Screen>
      <Screen
        name="strips"
        onBackButtonPress={goBack}
        isBackButtonDisabled
        bottomComponent={<Strip text="8 dishes" actionText="Notice" onPress={() => setIsNoticeWanted(true)} />}
        hidableComponent={<Strip text="Oven at 400°" actionText="Hide" onPress={() => setIsNoticeWanted(false)} />}
        hidableComponentPivotPoint={120}
        isHidableComponentActive={isNoticeWanted}
      >
        <StickyHeaderTitle title="Pizza" />
      </Screen>
    </Section>
  );
};

/**
 * The fixed frame clips its content, so parts of a header that move beyond the edge do not cover
 * neighbouring specimens.
 */
const styles = StyleSheet.create({
  screen: { width: 336, height: 360, overflow: 'hidden', borderWidth: 1, borderColor: Colors.border.separator },
  picture: { height: 160, backgroundColor: Colors.bg.warningSecondaryHard },
  dish: { padding: 16 },
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 24 },
});
