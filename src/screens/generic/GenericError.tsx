/*
 * Lays out an icon, a title, an optional description and any children in a centred column. The
 * other error views build on it and pass their buttons as children. Type decides the icon and the
 * default colour, which all three elements share.
 */
import { memo, type PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Icon } from '@/uikit/Icon/Icon';
import type { IntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { getExtendedTestID } from './testIds';

/**
 * Title and description can each be given as a message id with values, or as plain text.
 */
export type GenericErrorProps = PropsWithChildren<{
  /** An error is red, an info has a neutral colour. */
  type?: 'info' | 'error';
  /** For backgrounds on which the default colour is hard to read. */
  color?: string;
  intlIdTitle?: MessageId;
  intlValuesTitle?: IntlValuesMap;
  title?: string;
  intlIdDesc?: MessageId;
  intlValuesDesc?: IntlValuesMap;
  description?: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Also the base for the test ids of the icon, title and description.
   */
  testID?: string;
}>;

/** Shown in place of a screen's content if there is an error or no data. */
export const GenericError = memo(function GenericError({ type = 'error', style, testID, ...texts }: GenericErrorProps) {
  const isInfo = type === 'info';
  // An explicit colour wins over the type. Without one, an info gets the secondary colour and an
  // error the danger colour. The icon still follows the type, so a custom colour doesn't change
  // it.
  const color = texts.color ?? (isInfo ? Colors.content.secondary : Colors.content.dangerPrimary);
  return (
    <View style={[styles.container, style]} testID={testID}>
      <Icon
        name={isInfo ? 'info' : 'alert'}
        size={40}
        color={color}
        style={styles.icon}
        testID={getExtendedTestID(testID, 'icon')}
      />
      <Text
        type="HeadingXS"
        color={color}
        style={styles.text}
        intlId={texts.intlIdTitle}
        intlValues={texts.intlValuesTitle}
        testID={getExtendedTestID(testID, 'title')}
      >
        {texts.title}
      </Text>
      {(texts.intlIdDesc || texts.description) && (
        <Text
          type="BodySRegular"
          color={color}
          style={styles.text}
          intlId={texts.intlIdDesc}
          intlValues={texts.intlValuesDesc}
          testID={getExtendedTestID(testID, 'description')}
        >
          {texts.description}
        </Text>
      )}
      {texts.children}
    </View>
  );
});

/**
 * Has no flex, so the view is only as high as its content. Callers that want it centred in a
 * larger area pass flex: 1 as style.
 */
const styles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center' },
  icon: { marginBottom: 8 },
  text: { textAlign: 'center' },
});
