import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectWasUserActiveRecently } from '@/rdx/order/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

/** Works as a selector although the clock isn't in the store: each poll updates both, so the value is read again. */
const isClockWrong = () => TarvAdjustedDate.isAdjusted();

const SHOW_PERIOD_MILLIS = 600_000;

interface Showing {
  /** Day of the month. The warning comes back on another day. */
  startedOnDay: number;
  isOver: boolean;
}

const readDayOfMonth = () => new TarvAdjustedDate().getDate();

/** Shows the warning for ten minutes, and again on the next day on which staff use the app. */
const useIsShowing = (isDue: boolean) => {
  const { config } = useAppServices();
  const isUserActive = useSelectorWithArgs(selectWasUserActiveRecently, config);
  const today = useSelector(readDayOfMonth);
  const [showing, setShowing] = useState<Showing | null>(null);

  useEffect(() => {
    if (isDue && !showing) setShowing({ startedOnDay: today, isOver: false });
  }, [isDue, showing, today]);

  useEffect(() => {
    if (showing && isUserActive && showing.startedOnDay !== today) setShowing(null);
  }, [showing, isUserActive, today]);

  useEffect(() => {
    if (!showing || showing.isOver) return;
    const timer = setTimeout(() => setShowing({ ...showing, isOver: true }), SHOW_PERIOD_MILLIS);
    return () => clearTimeout(timer);
  }, [showing]);

  return isDue && showing !== null && !showing.isOver;
};

/** Warns, below the order list, that the device's date and time differ from the platform's. */
export const OrderListWarningManager = () => {
  const isShowing = useIsShowing(useSelector(isClockWrong));
  return (
    isShowing && (
      <View style={styles.card}>
        <Icon name="alert-filled" size={24} color={Colors.content.warningPrimary} />
        <Text color={Colors.content.primary} style={styles.text} intlId={$tk.components.timeWarning.text} />
      </View>
    )
  );
};

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    margin: 8,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: Colors.static.bg.keyLight,
  },
  text: { flex: 1, paddingVertical: 14 },
});
