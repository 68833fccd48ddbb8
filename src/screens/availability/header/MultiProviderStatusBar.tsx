import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { touchables } from '@/platform/touchables';
import { selectProviderInfosWithAvailabilityState } from '@/rdx/provider/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useModalRef } from '@/screens/modals/useModalRef';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Text } from '@/uikit/Text/Text';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { useLayoutSize } from '@/uikit/useLayoutSize';
import { MultiProviderSetStatusModal } from '../groupDialog/MultiProviderSetStatusModal';
import { countDiscs } from './countDiscs';
import { ProviderDisc } from './ProviderDisc';

/** The statuses of a group account at a glance. Those who take no orders come first, so they keep their discs. */
export const MultiProviderStatusBar = () => {
  const { analytics } = useAppServices();
  const groupDialog = useModalRef();
  const providers = useSelector(selectProviderInfosWithAvailabilityState);
  const [{ width = 0 }, onLayout] = useLayoutSize();
  const { shown, hidden } = countDiscs(width, providers.length);
  const changeStatus = () => {
    groupDialog.open();
    analytics.events.activityStatusButtonTapped({ source: 'GroupAccountStatusBarButton' });
  };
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

const styles = StyleSheet.create({
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  discs: { flexDirection: 'row', gap: 8 },
  count: { marginLeft: 8 },
});
