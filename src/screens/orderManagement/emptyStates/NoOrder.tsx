/*
 * Centres a drawing of a receipt above a translated text. The caller picks the message and the
 * test ids, so one component serves different empty screens.
 */
import { StyleSheet } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { G, Path, Rect, Svg } from '@/platform/drawing';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

/**
 * The torn lower edge is ten steps of 7 to the left, from x 112 to 42, alternating 6 up and 6
 * down. It ends at the height where it began, so a change of width must keep whole pairs of steps.
 */
const RECEIPT = 'M46 22h62a4 4 0 0 1 4 4v101l-7-6-7 6-7-6-7 6-7-6-7 6-7-6-7 6-7-6-7 6V26a4 4 0 0 1 4-4z';
/**
 * Open lines to the right of the receipt, visible through their stroke alone.
 */
const RAYS = 'M117 15l5-9M124 24l10-5M126 35h10';

/**
 * Later shapes cover earlier ones. The receipt hides the grey card from x 42 on, so the card's two
 * small bars, which end at x 34, stay in view.
 */
const Illustration = () => (
  <Svg width={144} height={145} fill="none">
    <Rect x={12} y={44} width={84} height={92} rx={8} fill="#D3D4DC" />
    <Rect x={20} y={56} width={14} height={6} rx={3} fill="#A9ABB9" />
    <Rect x={20} y={70} width={14} height={6} rx={3} fill="#BFC0CB" />
    <Path d={RECEIPT} fill="#F4F4F6" stroke="#BFC0CB" strokeWidth={2} strokeLinejoin="round" />
    <Rect x={52} y={34} width={30} height={12} rx={6} fill="#A9ABB9" />
    <G fill="#D3D4DC">
      <Rect x={52} y={56} width={34} height={6} rx={3} />
      <Rect x={52} y={70} width={28} height={6} rx={3} />
      <Rect x={52} y={84} width={34} height={6} rx={3} />
    </G>
    <G fill="#E9EAEE">
      <Rect x={92} y={56} width={12} height={6} rx={3} />
      <Rect x={92} y={70} width={12} height={6} rx={3} />
      <Rect x={92} y={84} width={12} height={6} rx={3} />
    </G>
    <Rect x={76} y={100} width={28} height={8} rx={4} fill="#BFC0CB" />
    <Path d={RAYS} stroke="#BFC0CB" strokeWidth={3} strokeLinecap="round" />
  </Svg>
);

interface Props {
  intlId: MessageId;
  testID: string;
  textTestID: string;
}

/** Placeholder for a missing order or an empty list, with a text that says why. */
export const NoOrder = ({ intlId, testID, textTestID }: Props) => (
  <CenteringContainer testID={testID}>
    <Illustration />
    <Text type="BodyLAccent" color={Colors.content.tertiary} intlId={intlId} style={styles.text} testID={textTestID} />
  </CenteringContainer>
);

const styles = StyleSheet.create({ text: { marginTop: 32 } });
