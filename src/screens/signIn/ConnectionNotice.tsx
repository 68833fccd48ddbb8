import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { selectAbortAuthError, selectAuthError, selectAuthRequestState } from '@/rdx/session/selectors';
import { useIsInternetConnected } from '@/screens/generic/ConnectivityError';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

/** Matches the names of the API client's errors for requests that got no response from the platform. */
const noResponse = /^(Http|NonTarv)/;

const selectHasNoResponse = (state: RootState) =>
  noResponse.test((selectAuthError(state) ?? selectAbortAuthError(state))?.name ?? '');

/** Keeps its value while a request is pending, so that the notice does not flicker. */
const useIsPlatformUnreachable = () => {
  const isPending = useSelector(selectAuthRequestState) === 'waiting';
  const hasNoResponse = useSelector(selectHasNoResponse);
  const isUnreachable = useRef(false);
  if (!isPending) isUnreachable.current = hasNoResponse;
  return isUnreachable.current;
};

/** Tells staff that the sign-in fails because of the connection, and not because of a wrong password. */
export const ConnectionNotice = () => {
  const isOnline = useIsInternetConnected();
  const isPlatformUnreachable = useIsPlatformUnreachable();
  if (isOnline && !isPlatformUnreachable) return null;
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
