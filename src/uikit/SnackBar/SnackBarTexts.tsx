/*
 * Renders the optional title above the message, in the inverted colour that stands out from the
 * box.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '../Text/Text';
import { Colors } from '../tokens/Colors';
import type { SnackBarProps } from './SnackBarProps';

const color = Colors.content.primaryInverted;

/**
 * The title needs a text or an id to be rendered; the message has no such condition.
 */
export const SnackBarTexts = (props: SnackBarProps) => {
  const { title, titleIntlId, titleIntlValues, message, messageIntlId, messageIntlValues } = props;
  return (
    <View style={styles.texts}>
      {(titleIntlId || title) && (
        <Text type="BodyMAccent" color={color} intlId={titleIntlId} intlValues={titleIntlValues}>
          {title}
        </Text>
      )}
      <Text type="BodySRegular" color={color} intlId={messageIntlId} intlValues={messageIntlValues}>
        {message}
      </Text>
    </View>
  );
};

/**
 * Shrinking lets long texts wrap beside a button instead of displacing it.
 */
const styles = StyleSheet.create({ texts: { flexGrow: 1, flexShrink: 1 } });
