import { memo } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Icon } from '../Icon/Icon';
import { scaleByPixelRatio } from '../scaleByPixelRatio';
import type { IntlValuesMap } from '../Text/IntlValuesMap';
import { Text } from '../Text/Text';
import { FontTypes } from '../tokens/FontTypes';
import type { IconName } from '../tokens/iconGlyphs';
import { useDynamicColor } from '../UIKitProvider/useDynamicColor';
import { useLayoutSize } from '../useLayoutSize';
import { type InfoBoxType, InfoBoxTypes } from './InfoBoxTypes';

interface InfoBoxProps extends Omit<ViewProps, 'children'> {
  type: InfoBoxType;
  message?: string;
  messageIntlId?: MessageId;
  messageIntlValues?: IntlValuesMap;
  /** In place of the type's own icon. */
  iconName?: IconName | '';
  noIcon?: boolean;
}

/** A notice among other content, with an icon and colours that tell its kind. */
export const InfoBox = memo(function InfoBox(props: InfoBoxProps) {
  const { type, message, messageIntlId, messageIntlValues, iconName, noIcon = false, style, ...viewProps } = props;
  const look = InfoBoxTypes[type];
  const color = useDynamicColor(look.color);
  const [{ height = 0 }, onMessageLayout] = useLayoutSize();
  const isLong = height > 2.5 * scaleByPixelRatio(FontTypes.BodySRegular.lineHeight);
  return (
    <View {...viewProps} style={[styles.panel, { backgroundColor: look.backgroundColor }, style]}>
      {!noIcon && (
        <View aria-hidden style={[styles.icon, isLong && styles.atTop]}>
          <Icon name={iconName || look.iconName} size={24} color={color} maxFontSizeMultiplier={1} />
        </View>
      )}
      <View style={styles.messageArea}>
        <Text
          type="BodySRegular"
          color={color}
          intlId={messageIntlId}
          intlValues={messageIntlValues}
          onLayout={onMessageLayout}
          style={styles.message}
        >
          {message}
        </Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { flexDirection: 'row', alignItems: 'center', width: '100%', borderRadius: 8, padding: 12 },
  icon: { width: 24, height: 24, marginRight: 12 },
  atTop: { alignSelf: 'flex-start' },
  messageArea: { flex: 1, minHeight: 24, justifyContent: 'center' },
  message: { flexShrink: 1 },
});
