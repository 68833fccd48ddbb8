import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import { getEtaColor } from '@/orderEngine/colors';
import { CircularProgress } from '@/screens/generic/CircularProgress';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Text } from '@/uikit/Text/Text';
import { etaBox } from './etaBox';

interface OrderRowEtaProps {
  /** Negative when the order is late. */
  preparationETAInSeconds: number;
  /** What makes the ring full; never 0. */
  totalPreparationTimeInSeconds: number;
  /** The platform has reckoned the time for the state that the order is in. */
  isOrderPreparationEtaAvailable: boolean;
  textColor: string;
  subtextColor: string;
  spinnerColor: string;
  progressCircleBackgroundColor: string;
}

const ids = $tid.screens.OrderManagement.OrderListRowInfo.ETA;

/** The minutes left to prepare an order, in a ring that runs out with them. */
export const OrderRowEta = memo(function OrderRowEta(props: OrderRowEtaProps) {
  const { preparationETAInSeconds, totalPreparationTimeInSeconds, textColor, subtextColor } = props;
  if (!props.isOrderPreparationEtaAvailable) {
    return (
      <View style={etaBox}>
        <Spinner size={24} color={props.spinnerColor} style={styles.spinner} />
      </View>
    );
  }
  const minutes = convertSecondsToMinutes(preparationETAInSeconds);
  const color = getEtaColor(minutes);
  return (
    <View style={etaBox}>
      <CircularProgress
        progress={Math.abs(preparationETAInSeconds / totalPreparationTimeInSeconds)}
        progressStrokeColor={color}
        backgroundColor={props.progressCircleBackgroundColor}
      >
        <View style={styles.texts} testID={ids.view}>
          <Text type="HeadingXS" color={minutes < 0 ? color : textColor} accessibilityRole="text" testID={ids.time}>
            {String(minutes)}
          </Text>
          <Text type="BodyXSRegular" color={subtextColor} style={styles.unit}>
            min
          </Text>
        </View>
      </CircularProgress>
    </View>
  );
});

const styles = StyleSheet.create({
  spinner: { marginLeft: 9 },
  texts: { alignItems: 'center' },
  unit: { marginTop: -4 },
});
