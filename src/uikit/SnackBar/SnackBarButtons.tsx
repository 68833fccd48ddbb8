/*
 * Renders the buttons of a snack bar: none, one beside the text, or a row of two below it. The
 * props of the snack bar are passed in whole, and `hasSecondButton` chooses the layout from them.
 * It is exported so that the box around the buttons can follow the same decision.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import { getHitSlop } from '../getHitSlop';
import type { IntlValuesMap } from '../Text/IntlValuesMap';
import { Text } from '../Text/Text';
import { Colors } from '../tokens/Colors';
import type { SnackBarProps } from './SnackBarProps';

interface SnackBarButtonProps {
  text?: string;
  intlId?: MessageId;
  intlValues?: IntlValuesMap;
  onPress?(): void;
  style: StyleProp<TextStyle>;
}

/**
 * What remains in `message` is `intlId` and `intlValues`, which go to `Text`. The given `style`
 * follows the label style, so its margins win.
 */
const SnackBarButton = ({ text, onPress, style, ...message }: SnackBarButtonProps) => (
  <touchables.dimming role="button" hitSlop={getHitSlop(8)} onPress={onPress}>
    <Text {...message} type="BodyMAccent" color={Colors.content.actionPrimaryInverted} style={[styles.label, style]}>
      {text}
    </Text>
  </touchables.dimming>
);

/**
 * Looks at the text and id only, so a handler alone doesn't count as a second button.
 */
export const hasSecondButton = (props: SnackBarProps) =>
  Boolean(props.secondaryButtonText || props.secondaryButtonTextIntlId);

/** One button beside the text, or two below it. */
export function SnackBarButtons(props: SnackBarProps) {
  const hasTwo = hasSecondButton(props);
  // Shared by both layouts, and last in the row of two.
  const primary = (
    <SnackBarButton
      text={props.buttonText}
      intlId={props.buttonTextIntlId}
      intlValues={props.buttonTextIntlValues}
      onPress={props.onButtonPress}
      style={!hasTwo && styles.besideText}
    />
  );
  // Without text or id there is nothing to press, so no button is rendered.
  if (!hasTwo) return (props.buttonText || props.buttonTextIntlId) && primary;
  return (
    <View style={styles.row}>
      <SnackBarButton
        text={props.secondaryButtonText}
        intlId={props.secondaryButtonTextIntlId}
        intlValues={props.secondaryButtonTextIntlValues}
        onPress={props.onSecondaryButtonPress}
        style={styles.secondary}
      />
      {primary}
    </View>
  );
}

const styles = StyleSheet.create({
  label: { marginLeft: 16 },
  besideText: { marginVertical: -2 },
  secondary: { marginRight: 12 },
  row: { flexDirection: 'row', justifyContent: 'flex-end', width: '100%', marginTop: 8 },
});
