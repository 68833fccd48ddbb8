/*
 * Shows the providers of a group account as a row of coloured discs in the header and opens the
 * group dialog on a press. The bar measures its own width, `countDiscs` splits the providers into
 * shown and hidden ones, and the hidden ones are summed up as a number. Discs are taken from the
 * front of the selector's list, so its order decides who remains visible.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getLocalisedStringValueOrEmpty } from '@/foundation/texts/localisedString';
import { touchables } from '@/platform/touchables';
import { selectProviderInfosWithAvailabilityState } from '@/rdx/provider/selectors';
import {
  mapToSelectableAvailabilityStatus,
  type ProviderInfoWithAvailabilityState,
} from '@/screens/availability/availabilityStatuses';
import { MultiProviderSetStatusModal } from '@/screens/availability/groupDialog/MultiProviderSetStatusModal';
import { availabilityStatusToRingColor } from '@/screens/availability/statusLooks';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { CircularProgress } from '@/screens/generic/CircularProgress';
import { ProviderIconEmoji } from '@/screens/generic/ProviderIconEmoji';
import { getIndexTestID } from '@/screens/generic/testIds';
import { useModalRef } from '@/screens/modals/useModalRef';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Text } from '@/uikit/Text/Text';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { useLayoutSize } from '@/uikit/useLayoutSize';
import { countDiscs } from './countDiscs';

const ids = $tid.components.DarkKitchen.AvailabilityStatus;

/**
 * Half of this is the ring's radius, 16. With the gap of 8 from the styles, three discs take 3 ×
 * 32 + 2 × 8 = 112. `countDiscs` isn't passed either number, so check it when changing one of
 * them.
 */
const DISC_WIDTH = 32;

/** A kitchen of a group account: its emoji or initial in a ring of its status' colour. */
const ProviderDisc = ({ provider }: { provider: ProviderInfoWithAvailabilityState }) => {
  const { id, icon, name, availabilityState } = provider;
  // Destructuring a string takes its first whole code point, so a character made of a surrogate
  // pair isn't cut in half. An empty name gives `undefined`, and without an icon the ring then
  // stays empty.
  const [initial] = getLocalisedStringValueOrEmpty(name);
  // The ring is drawn full, as `progress` is 1; only its colour tells the status. A state with no
  // selectable counterpart gets the colour of `inactive`.
  return (
    <View testID={getIndexTestID(ids.provider, id)}>
      <CircularProgress
        radius={DISC_WIDTH / 2}
        progress={1}
        backgroundColor={StaticDarkColors.border.neutralSecondary}
        progressStrokeColor={
          availabilityStatusToRingColor[mapToSelectableAvailabilityStatus(availabilityState) ?? 'inactive']
        }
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

/** The statuses of a group account. Providers that take no orders come first, so they show even if not all discs fit. */
export const MultiProviderStatusBar = () => {
  const { analytics } = useAppServices();
  const groupDialog = useModalRef();
  const providers = useSelector(selectProviderInfosWithAvailabilityState);
  // The width counts as 0 until the first layout has been reported; the next render then works
  // with the measured one.
  const [{ width = 0 }, onLayout] = useLayoutSize();
  // If 10 providers were split into 6 shown and 4 hidden, the first six would get discs and the
  // text would read "+4".
  const { shown, hidden } = countDiscs(width, providers.length);
  // One press does both: it opens the dialog and reports the tap, with a source that names this
  // bar.
  const changeStatus = () => {
    groupDialog.open();
    analytics.events.activityStatusButtonTapped({ source: 'GroupAccountStatusBarButton' });
  };
  // `onLayout` sits on the outer view, not on the discs, because the space on offer is what
  // counts, not the space already taken.
  return (
    <View style={styles.bar} onLayout={onLayout}>
      <touchables.dimming
        role="button"
        aria-label={useIntlMessage($tk.components.AvailabilityModal.changeAvailabilityStatus)}
        hitSlop={getHitSlop(10)}
        onPress={changeStatus}
        style={styles.discs}
        testID={$tid.components.DarkKitchen.AvailabilityStatus.view}
      >
        {providers.slice(0, shown).map((provider) => (
          <ProviderDisc key={provider.id} provider={provider} />
        ))}
      </touchables.dimming>
      {hidden > 0 && (
        <Text type="BodyMAccent" color={StaticDarkColors.content.primary} style={styles.count}>
          {`+${hidden}`}
        </Text>
      )}
      <MultiProviderSetStatusModal modalRef={groupDialog} />
    </View>
  );
};

/**
 * `flex: 1` lets the bar fill the room its parent gives it, so the measured width doesn't depend
 * on how many discs are drawn.
 */
const styles = StyleSheet.create({
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  discs: { flexDirection: 'row', gap: 8 },
  count: { marginLeft: 8 },
});
