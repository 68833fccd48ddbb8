import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { selectAbortAuthError, selectAuthError, selectAuthRequestState } from '@/rdx/session/selectors';
import { useIsInternetConnected } from '@/screens/generic/ConnectivityError';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

/** The names of errors that did not come from the platform itself. Without a saved login, nobody was even asked. */
const noAnswer = /^(Http|NonTarv)/;

const selectHasNoAnswer = (state: RootState) =>
  noAnswer.test((selectAuthError(state) ?? selectAbortAuthError(state))?.name ?? '');

/** Stays as it is while the next request runs, so that the notice does not come and go. */
const useIsPlatformAway = () => {
  const isAsking = useSelector(selectAuthRequestState) === 'waiting';
  const hasNoAnswer = useSelector(selectHasNoAnswer);
  const isAway = useRef(false);
  if (!isAsking) isAway.current = hasNoAnswer;
  return isAway.current;
};

/** Says when it is the connection that keeps staff from signing in, and not what they typed. */
export const ConnectionNotice = () => {
  const isOnline = useIsInternetConnected();
  const isPlatformAway = useIsPlatformAway();
  if (isOnline && !isPlatformAway) return null;
  const reason = isOnline
    ? $tk.components.ProviderStatusTopBar.serviceNotReachable
    : $tk.components.NoInternetBanner.title;
  return (
    <View role="alert" aria-live="polite" style={styles.strip}>
      <Text type="BodySAccent" color={Colors.static.content.keyLight} intlId={reason} style={styles.text} />
    </View>
  );
};

const styles = StyleSheet.create({
  strip: {
    minHeight: 30,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 4,
    backgroundColor: StaticDarkColors.bg.dangerPrimary,
  },
  text: { textAlign: 'center' },
});
