/*
 * Tells staff that a search found nothing: it repeats their query, shows a drawing and suggests
 * trying another one. It keeps no state and prints the query exactly as the caller passes it.
 */
import { StyleSheet } from 'react-native';
import { G, Path, Rect, Svg } from '@/platform/drawing';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const texts = $tk.components.MenuManagementSearch;
const ids = $tid.screens.SearchScreen;

/** A periscope looks out of a bowl of soup, and sees nothing. */
const Periscope = () => (
  <Svg width={136} height={131} viewBox="0 0 137 132" fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Path d="M20 10l32 58M36 4l26 62" stroke="#A9ABB9" strokeWidth={5} />
    <Path d="M22 70c-2-14 12-20 20-14 4-12 24-12 28-1 6-8 20-6 22 3 10-5 24 1 22 12z" fill="#E9EAEE" />
    <Path d="M76 68V34a12 12 0 0 1 12-12h12v18h-6v28z" fill="#BFC0CB" />
    <Rect x={98} y={19} width={9} height={24} rx={4} fill="#818391" />
    <Path d="M116 20l8-5M118 31h11M116 42l8 5" stroke="#A9ABB9" strokeWidth={4} />
    <Path d="M10 68h117a6 6 0 0 1 6 7c-5 26-24 43-48 43H52C28 118 9 101 4 75a6 6 0 0 1 6-7z" fill="#D3D4DC" />
    <Path d="M12 88c9-8 18-8 27 0s18 8 27 0 18-8 27 0 18 8 27 0" stroke="#F4F4F6" strokeWidth={5} />
    <G fill="#A9ABB9">
      <Path d="M48 118h41l5 12H43z" />
    </G>
  </Svg>
);

/**
 * The query has a text element of its own instead of being merged into the translated sentence.
 * This allows a heavier font for it and a separate test ID, so a test can read the query without
 * knowing the language.
 */
export const NoResults = ({ query }: { query: string }) => (
  <CenteringContainer style={styles.view} testID={ids.emptyResultsView}>
    <Text type="BodyLRegular" color={Colors.content.secondary} intlId={texts.noResultsFoundForQuery} />
    <Text type="BodyLAccent" style={styles.query} testID={ids.emptyResultsText}>
      {query}
    </Text>
    <Periscope />
    <Text type="BodyLRegular" color={Colors.content.secondary} intlId={texts.tryAnotherQuery} style={styles.advice} />
  </CenteringContainer>
);

/**
 * The margins of the query and the advice put 24 above and below the drawing, which has no spacing
 * itself. The side padding keeps a long query away from the screen edges.
 */
const styles = StyleSheet.create({
  view: { backgroundColor: Colors.layer.floor1, paddingHorizontal: 24 },
  query: { marginBottom: 24, textAlign: 'center' },
  advice: { marginTop: 24, textAlign: 'center' },
});
