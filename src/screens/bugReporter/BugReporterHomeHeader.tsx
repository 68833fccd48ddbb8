import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { touchables } from '@/platform/touchables';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import type { IconName } from '@/uikit/tokens/iconGlyphs';
import { useDeviceSize } from './useDeviceSize';

interface BugReporterHomeHeaderProps {
  backIconName?: IconName;
  title?: string;
  onPressClose(): void;
  onPressHelp?(): void;
  onPressShare?(): void;
}

interface HeaderIconProps {
  name: IconName;
  label: string;
  size?: number;
  onPress(): void;
}

const HeaderIcon = ({ name, label, size = 24, onPress }: HeaderIconProps) => (
  <touchables.withoutFeedback role="button" aria-label={label} hitSlop={getHitSlop(8)} onPress={onPress}>
    <Icon name={name} size={size} />
  </touchables.withoutFeedback>
);

export const BugReporterHomeHeader = memo(function Header(props: BugReporterHomeHeaderProps) {
  const { backIconName = 'close', title, onPressClose, onPressHelp, onPressShare } = props;
  const { isSmallDevice } = useDeviceSize();
  const shownTitle = title || (isSmallDevice && 'Report a bug');
  return (
    <View style={styles.row}>
      <View style={styles.side}>
        <HeaderIcon name={backIconName} label="Navigate back" size={26} onPress={onPressClose} />
      </View>
      {shownTitle && (
        <Text type="BodyLAccent" style={styles.title}>
          {shownTitle}
        </Text>
      )}
      <View style={[styles.side, styles.right]}>
        {onPressHelp && <HeaderIcon name="help" label="Help" onPress={onPressHelp} />}
        {onPressShare && <HeaderIcon name="share-ios" label="Share" onPress={onPressShare} />}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 48 },
  title: { flexShrink: 1, textAlign: 'center' },
  // Both sides have the same width, so that the title is centred.
  side: { flexGrow: 1, flexBasis: 32, flexDirection: 'row' },
  right: { justifyContent: 'flex-end', gap: 24 },
});
