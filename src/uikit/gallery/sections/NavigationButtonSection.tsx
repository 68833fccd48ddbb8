/*
 * Shows the back, icon and text buttons of a navigation bar, each group inside a strip that
 * imitates such a bar. The floating group repeats the back and icon buttons with their floating
 * look. The buttons have no press handlers here.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationBackButton } from '../../NavigationButtons/NavigationBackButton';
import { NavigationIconButton } from '../../NavigationButtons/NavigationIconButton';
import { NavigationTextButton } from '../../NavigationButtons/NavigationTextButton';
import { Colors } from '../../tokens/Colors';
import { Section, Specimen } from '../Section';

/**
 * An icon has no text to read out, so the label goes with it wherever it is spread. The const
 * assertion keeps the icon name a literal.
 */
const search = { iconName: 'search', 'aria-label': 'Search' } as const;
/**
 * These are translation keys, handed over as intlId, and not texts to draw.
 */
const { restartTheApp, close } = $tk.global.actions;

const Header = ({ children }: PropsWithChildren) => <View style={styles.header}>{children}</View>;

export const NavigationButtonSection = () => (
  <Section title="NavigationBackButton, NavigationIconButton, NavigationTextButton">
    <Specimen name="back">
      <Header>
        <NavigationBackButton />
      </Header>
    </Specimen>
    <Specimen name="icons">
      <Header>
        <NavigationIconButton {...search} />
        <NavigationIconButton {...search} disabled />
      </Header>
    </Specimen>
    <Specimen name="floating">
      <Header>
        <NavigationBackButton floating hasMarginHorizontal />
        <NavigationIconButton {...search} floating disabled hasMarginHorizontal />
      </Header>
    </Specimen>
    <Specimen name="text">
      <Header>
        <NavigationTextButton intlId={close} />
        <NavigationTextButton intlId={restartTheApp} />
      </Header>
    </Specimen>
  </Section>
);

/**
 * The row has a fixed height of 56 and centres its buttons vertically, so buttons of different
 * heights still line up.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    paddingHorizontal: 8,
    backgroundColor: Colors.bg.neutralSecondary,
  },
});
