import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { logger } from '@/foundation/logger';
import { touchables } from '@/platform/touchables';
import type { RouteName } from '@/rdx/navigation/routes';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { ValueBadge } from '@/screens/generic/ValueBadge';
import { Icon } from '@/uikit/Icon/Icon';
import type { IntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Text } from '@/uikit/Text/Text';
import type { IconName } from '@/uikit/tokens/iconGlyphs';

interface Props {
  iconName: IconName;
  intlId: MessageId;
  intlValues?: IntlValuesMap;
  /** Where the row leads, unless it has an action of its own. */
  route?: RouteName;
  params?: object;
  onPress?(): void;
  alertCount?: number;
  testID?: string;
}

const Touchable = touchables.dimming;

/** One row of the app's menu. Whatever it does, the menu closes. */
export const DrawerNavItem = memo(function DrawerNavItem(props: Props) {
  const { iconName, intlId, intlValues, route, params, onPress, alertCount, testID } = props;
  const { navigation } = useAppServices();
  const press = () => {
    if (onPress) onPress();
    else if (route) navigation.navigate(route, params);
    else logger.error('One of [`route`, `onPress`] must be defined', undefined, 'debug');
    navigation.closeDrawer();
  };
  return (
    <Touchable role="button" onPress={press} style={styles.row} testID={testID}>
      <Icon name={iconName} size={24} style={styles.icon} />
      <Text type="BodyLRegular" intlId={intlId} intlValues={intlValues} style={styles.label} />
      {Boolean(alertCount) && <ValueBadge size={24} value={alertCount} containerStyle={styles.badge} />}
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 32 },
  icon: { marginRight: 18 },
  label: { flexShrink: 1 },
  badge: { marginLeft: 'auto', marginRight: 2 },
});
