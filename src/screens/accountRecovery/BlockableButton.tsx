import { useEffect, useReducer } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { BusyButton, type BusyButtonProps } from '@/screens/generic/BusyButton';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { FontTypeName } from '@/uikit/tokens/FontTypes';

interface Props extends BusyButtonProps {
  secondsLeft: number;
  /** The message for the countdown. */
  blockedIntlId: MessageId;
  blockedFontType?: FontTypeName;
}

/** A button that is replaced by a countdown while it is blocked. */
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

const getSecondsLeft = (until: number, maxSeconds: number) => {
  const milliseconds = until - TarvAdjustedDate.now();
  // No pause is that long, so the clock has been set back in the meantime.
  if (milliseconds > maxSeconds * 1000) return 0;
  return Math.max(Math.floor(milliseconds / 1000), 0);
};

/** Whole seconds until a time in milliseconds. `maxSeconds` is the maximum length of the pause in seconds. */
export const useCountdown = (until = 0, maxSeconds: number) => {
  const secondsLeft = getSecondsLeft(until, maxSeconds);
  const isRunning = secondsLeft > 0;
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(rerender, UPDATE_INTERVAL_IN_MS);
    return () => clearInterval(timer);
  }, [isRunning]);
  return secondsLeft;
};

const styles = StyleSheet.create({
  countdown: { height: 56, alignItems: 'center', justifyContent: 'center' },
});
