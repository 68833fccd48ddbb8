/*
 * Reads the connection state from the Redux store and shows an error text while it is false. The
 * selector subscribes the component, so the message comes and goes without any action by the
 * parent.
 */
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { selectIsInternetConnected } from '@/rdx/network/slice';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

export const useIsInternetConnected = () => useSelector(selectIsInternetConnected);

/** A message that is shown while the device is offline. */
export const ConnectivityError = () => {
  if (useIsInternetConnected()) return null;
  return (
    <Text
      type="BodyLRegular"
      color={Colors.content.dangerPrimary}
      style={styles.text}
      intlId={$tk.errors.internetConnection}
    />
  );
};

const styles = StyleSheet.create({ text: { width: 330, marginTop: 40, textAlign: 'center' } });
