import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { BusyButton, type BusyButtonProps } from '@/screens/generic/BusyButton';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { FontTypeName } from '@/uikit/tokens/FontTypes';

interface Props extends BusyButtonProps {
  secondsLeft: number;
  /** Counts the seconds down. */
  blockedIntlId: MessageId;
  blockedFontType?: FontTypeName;
}

/** A button that makes way for a countdown while it is blocked. */
export const BlockableButton = (props: Props) => {
  const { secondsLeft, blockedIntlId, blockedFontType = 'BodyMRegular', ...button } = props;
  if (secondsLeft === 0) return <BusyButton fontType="BodyLAccent" {...button} />;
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

const UPDATE_INTERVAL_IN_MS = 250;

const getSecondsLeft = (until: number, longest: number) => {
  const milliseconds = until - TarvAdjustedDate.now();
  // Nothing is blocked for longer than that: the clock was set back meanwhile.
  if (milliseconds > longest * 1000) return 0;
  return Math.max(Math.floor(milliseconds / 1000), 0);
};

/** Whole seconds until a moment in milliseconds, which was at most `longest` seconds away when it was set. */
export const useCountdown = (until = 0, longest: number) => {
  const secondsLeft = getSecondsLeft(until, longest);
  const isRunning = secondsLeft > 0;
  const [, draw] = useState(secondsLeft);
  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(() => draw(getSecondsLeft(until, longest)), UPDATE_INTERVAL_IN_MS);
    return () => clearInterval(timer);
  }, [isRunning, until, longest]);
  return secondsLeft;
};

const styles = StyleSheet.create({
  countdown: { height: 56, alignItems: 'center', justifyContent: 'center' },
});
