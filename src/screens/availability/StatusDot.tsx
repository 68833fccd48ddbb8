import { View } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';
import type { AvailabilityStatus } from './availabilityStatuses';
import { availabilityStatusToBackgroundColor } from './statusLooks';

interface Props {
  status: AvailabilityStatus;
  size: number;
}

export const StatusDot = ({ status, size }: Props) => {
  const backgroundColor = availabilityStatusToBackgroundColor[status]?.light ?? Colors.bg.dangerPrimary;
  return <View style={{ width: size, height: size, borderRadius: size / 2, backgroundColor }} />;
};
