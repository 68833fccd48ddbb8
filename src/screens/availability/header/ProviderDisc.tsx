import { View } from 'react-native';
import { getLocalisedStringValueOrEmpty } from '@/foundation/texts/localisedString';
import { CircularProgress } from '@/screens/generic/CircularProgress';
import { ProviderIconEmoji } from '@/screens/generic/ProviderIconEmoji';
import { getIndexTestID } from '@/screens/generic/testIds';
import { Text } from '@/uikit/Text/Text';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { mapToSimpleAvailabilityStatus } from '../availabilityStatuses';
import type { ProviderInfoWithAvailabilityState } from '../ProviderInfoWithAvailabilityState';
import { simpleAvailabilityStatusToColor } from '../statusLooks';

const ids = $tid.components.DarkKitchen.AvailabilityStatus;

const DISC_WIDTH = 32;

/** A kitchen of a group account: its emoji or initial in a ring of its status' colour. */
export const ProviderDisc = ({ provider }: { provider: ProviderInfoWithAvailabilityState }) => {
  const { id, icon, name, availabilityState } = provider;
  const [initial] = getLocalisedStringValueOrEmpty(name);
  return (
    <View testID={getIndexTestID(ids.provider, id)}>
      <CircularProgress
        radius={DISC_WIDTH / 2}
        progress={1}
        backgroundColor={StaticDarkColors.border.neutralSecondary}
        progressStrokeColor={simpleAvailabilityStatusToColor[mapToSimpleAvailabilityStatus(availabilityState)]}
      >
        <Text
          type="BodyMAccent"
          color={StaticDarkColors.content.primary}
          style={{ fontSize: icon ? 12 : 14 }}
          testID={getIndexTestID(ids.providerIcon, id)}
        >
          {icon ? ProviderIconEmoji[icon] : initial}
        </Text>
      </CircularProgress>
    </View>
  );
};
