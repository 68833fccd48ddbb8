import { Linking, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { logger } from '@/foundation/logger';
import { touchables } from '@/platform/touchables';
import type { OrderClientInfo, OrderDisplayText } from '@/rdx/order/types';
import { Settings } from '@/rdx/settings/slice';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { TextWithHighlight } from '../../orderRow/TextWithHighlight';
import { useSideInset } from '../useSideInset';
import { getMapLink } from './getMapLink';

type Address = Omit<NonNullable<OrderClientInfo['address']>, 'phone_number'>;

interface Props {
  clientInfo: Pick<OrderClientInfo, 'partial_name' | 'postal_code'> &
    Partial<Pick<OrderClientInfo, 'phone_number'>> & { address: Address };
  /** The amount that the driver has to bring back. */
  cashLabel?: OrderDisplayText;
  containerStyle?: StyleProp<ViewStyle>;
}

const ids = $tid.components.OrderCard.ClientInfo;
const Touchable = touchables.dimming;

// The error isn't logged, because its message contains the client's address.
const openMap = (link: string) => Linking.openURL(link).catch(() => logger.warn('No application opens a map link'));

const Line = ({ text, testID }: { text?: string; testID: string }) => (
  <Text type="BodyLRegular" style={styles.line} testID={testID}>
    {text}
  </Text>
);

const CashLabel = ({ text, highlight }: OrderDisplayText) => (
  <TextWithHighlight highlight={highlight} containerStyle={styles.cash}>
    <Text
      type="BodyLRegular"
      intlId={$tk.components.OrderCard.collectCash}
      intlValues={{ value: text }}
      testID={ids.cashLabel}
    />
  </TextWithHighlight>
);

const MapLink = ({ address }: { address: Address }) => {
  const isSearchedByAddress = useSelector(Settings.enableMapSearchByAddress.select);
  return (
    <Touchable
      role="link"
      onPress={() => openMap(getMapLink(address, isSearchedByAddress))}
      style={styles.link}
      testID={ids.viewOnMap}
    >
      <Text type="BodyLAccent" color={Colors.content.actionSecondary} intlId={$tk.components.OrderCard.viewMap} />
    </Touchable>
  );
};

/** The client's contact and address, for the restaurant's own driver. */
export const OrderCardClientInfo = ({ clientInfo, cashLabel, containerStyle }: Props) => {
  const { partial_name, phone_number, postal_code, address } = clientInfo;
  return (
    <View style={[styles.section, useSideInset(), containerStyle]} testID={ids.view}>
      <Text type="HeadingXS" intlId={$tk.components.OrderCard.clientInfo} style={styles.heading} />
      {cashLabel && <CashLabel {...cashLabel} />}
      <View style={styles.contact}>
        <Line text={partial_name.text} testID={ids.name} />
        {phone_number && <Line text={phone_number.text} testID={ids.phone} />}
      </View>
      <Line text={address.address} testID={ids.address} />
      {address.address2 && <Line text={address.address2} testID={ids.address2} />}
      {postal_code && <Line text={postal_code.text} testID={$tid.components.OrderCard.postalCode} />}
      {address.note && <Line text={address.note} testID={ids.note} />}
      <MapLink address={address} />
    </View>
  );
};

const styles = StyleSheet.create({
  section: { paddingVertical: 16 },
  heading: { marginBottom: 16 },
  cash: { alignSelf: 'flex-start', minHeight: 32, paddingHorizontal: 8, marginBottom: 4 },
  contact: { flexDirection: 'row', flexWrap: 'wrap' },
  line: { marginBottom: 4, marginRight: 8 },
  link: { alignSelf: 'flex-start' },
});
