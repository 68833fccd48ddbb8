/*
 * Fills a dialog with a centred column of picture, title, message and custom children. Its own
 * props are separated from those of `Dialog`, which receives the rest, including the buttons. Two
 * flags decide which texts are present, and together they decide whether a spacer is placed
 * between them.
 */
import { memo } from 'react';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { IntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Dialog, type DialogProps } from '../Dialog/Dialog';
import { Image } from '../Image/Image';
import { Text } from '../Text/Text';
import { Colors } from '../tokens/Colors';
import type { FontTypeName } from '../tokens/FontTypes';

/**
 * Each key equals its value, so callers can pass either the constant or the plain string.
 */
export const DialogChildrenPosition = { above: 'above', below: 'below' } as const;

export interface MessageDialogProps extends DialogProps {
  title?: string | null;
  titleIntlId?: MessageId;
  titleIntlValues?: IntlValuesMap;
  titleFontType?: FontTypeName;
  titleStyle?: StyleProp<TextStyle>;
  message?: string | null;
  messageIntlId?: MessageId;
  messageIntlValues?: IntlValuesMap;
  messageFontType?: FontTypeName;
  messageStyle?: StyleProp<TextStyle>;
  /** Places the children above the title or below the message. */
  childrenPosition?: keyof typeof DialogChildrenPosition;
  image?: ImageSourcePropType;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The standard dialog: a picture, a title, a message and the children above the buttons. */
export const MessageDialog = memo(function MessageDialog(props: MessageDialogProps) {
  // The props are peeled off in three steps, and what is left in `dialogProps` goes to `Dialog`. A
  // prop meant for the body must be named here, or it ends up there.
  const { title, titleIntlId, titleIntlValues, titleFontType = 'HeadingXS', titleStyle, ...others } = props;
  const { message, messageIntlId, messageIntlValues, messageFontType = 'BodyMRegular', ...rest } = others;
  const { messageStyle, childrenPosition = 'above', image, containerStyle, children, ...dialogProps } = rest;
  // Empty texts take up space, too.
  const hasTitle = (titleIntlId ?? title) != null;
  // A message id or a string counts, even an empty one; null and undefined do not. With the title
  // '' and the message 'Wait', both flags are true, so both texts and the spacer are rendered.
  const hasMessage = (messageIntlId ?? message) != null;
  // Children placed "above" come after the picture and directly before the title. `containerStyle`
  // is applied after the body's own style, and the text styles likewise, so the caller's values
  // win.
  return (
    <Dialog {...dialogProps}>
      <View style={[styles.body, containerStyle]}>
        {image && (
          <View style={styles.picture}>
            <Image fastImage source={image} style={styles.image} />
          </View>
        )}
        {childrenPosition === 'above' && children}
        {hasTitle && (
          <Text
            type={titleFontType}
            intlId={titleIntlId}
            intlValues={titleIntlValues}
            style={[styles.text, titleStyle]}
          >
            {title}
          </Text>
        )}
        {hasTitle && hasMessage && <View style={styles.spacer} />}
        {hasMessage && (
          <Text
            type={messageFontType}
            intlId={messageIntlId}
            intlValues={messageIntlValues}
            color={Colors.content.primary}
            style={[styles.text, messageStyle]}
          >
            {message}
          </Text>
        )}
        {childrenPosition === 'below' && children}
      </View>
    </Dialog>
  );
});

/**
 * The picture takes 148 + 24 = 172 in height, margin included. The distance between the texts is a
 * view of its own and not a margin, so a lone title or message has no extra space beside it.
 */
const styles = StyleSheet.create({
  body: { justifyContent: 'center', alignItems: 'center', padding: 24 },
  picture: { alignItems: 'center' },
  image: { width: 200, height: 148, marginBottom: 24 },
  text: { textAlign: 'center' },
  spacer: { width: '100%', height: 16 },
});
