import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Button } from '@/uikit/Button/Button';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { FontTypeName } from '@/uikit/tokens/FontTypes';

interface Props extends ButtonProps {
  secondsLeft: number;
  /** Counts the seconds down. */
  blockedIntlId: MessageId;
  blockedFontType?: FontTypeName;
}

/** A button that makes way for a countdown while it is blocked. */
export const BlockableButton = (props: Props) => {
  const { secondsLeft, blockedIntlId, blockedFontType = 'BodyMRegular', ...button } = props;
  if (secondsLeft === 0) return <Button fontType="BodyLAccent" {...button} />;
  return (
    <View style={[styles.countdown, button.style]}>
      <Text
        type={blockedFontType}
        color={Colors.content.secondary}
        intlId={blockedIntlId}
        intlValues={{ seconds: secondsLeft }}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  countdown: { height: 56, alignItems: 'center', justifyContent: 'center' },
});
