/*
 * Shows a short message with an optional title, picture and one or two buttons in a box that fades
 * in and out. `SnackBar` picks the visible or hidden state and hands both styles to
 * `AnimationInjector`, which reports when the animation has finished. Only then are the texts and
 * buttons of a hidden box removed, so they don't vanish during the fade. `hasSecondButton` decides
 * both the direction of the box and the layout of the buttons, which keeps the two in step.
 */
import { memo, useMemo, useState } from 'react';
import {
  Animated,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import { AnimationInjector } from '@/uikit/AnimationInjector/AnimationInjector';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Image } from '@/uikit/Image/Image';
import type { IntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { ElevationStyles } from '@/uikit/tokens/ElevationStyles';

/**
 * Texts come as a plain string or as a message id with values. The box is visible unless `visible`
 * is false.
 */
export interface SnackBarProps {
  title?: string;
  titleIntlId?: MessageId;
  titleIntlValues?: IntlValuesMap;
  message?: string;
  messageIntlId?: MessageId;
  messageIntlValues?: IntlValuesMap;
  /** A small picture on the left, rendered in one colour. */
  image?: ImageSourcePropType;
  visible?: boolean;
  /** Position of the box. */
  style?: StyleProp<ViewStyle>;
  buttonText?: string;
  buttonTextIntlId?: MessageId;
  buttonTextIntlValues?: IntlValuesMap;
  onButtonPress?(): void;
  /** With a second button, both are below the text. */
  secondaryButtonText?: string;
  secondaryButtonTextIntlId?: MessageId;
  secondaryButtonTextIntlValues?: IntlValuesMap;
  onSecondaryButtonPress?(): void;
}

const backgroundColor = Colors.bg.neutralPrimary;

/** Both states set the background colour, because one of the shadow presets would change it. */
const SnackBarContainerStyles = {
  visible: { ...ElevationStyles.medium, backgroundColor, opacity: 1 },
  hidden: { ...ElevationStyles.none, backgroundColor, opacity: 0 },
};

/** Merges the caller's style into the style of each state. */
function extendAnimationStyles<State extends string>(styles: Record<State, object>, style: StyleProp<ViewStyle>) {
  // `flatten` merges nested style arrays into one object that can be spread. Without a style it
  // gives undefined, and spreading that adds nothing.
  const own = StyleSheet.flatten(style);
  // The caller's keys come last and win in both states. `{ bottom: 16 }` is simply added to each,
  // but an `opacity` would replace both the 1 and the 0 and so end the fade.
  const extended = Object.entries<object>(styles).map(([state, stateStyle]) => [state, { ...stateStyle, ...own }]);
  // `Object.fromEntries` forgets the names of the keys, so the cast restores them. The keys are
  // the same as in `styles`.
  return Object.fromEntries(extended) as Record<State, object>;
}

const color = Colors.content.primaryInverted;

/**
 * The title takes no space when it has neither text nor id, whereas the element for the message is
 * rendered in either case.
 */
const SnackBarTexts = (props: SnackBarProps) => {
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

interface SnackBarButtonProps {
  text?: string;
  intlId?: MessageId;
  intlValues?: IntlValuesMap;
  onPress?(): void;
  style: StyleProp<TextStyle>;
}

/**
 * The rest object `message` carries `intlId` and `intlValues`. It is spread before `type` and
 * `color`, so it can't override them, while `style` comes after the label style and can.
 */
const SnackBarButton = ({ text, onPress, style, ...message }: SnackBarButtonProps) => (
  <touchables.dimming role="button" hitSlop={getHitSlop(8)} onPress={onPress}>
    <Text {...message} type="BodyMAccent" color={Colors.content.actionPrimaryInverted} style={[styles.label, style]}>
      {text}
    </Text>
  </touchables.dimming>
);

/**
 * The text or id of the second button counts, not its handler: a handler alone doesn't bring up a
 * second button.
 */
const hasSecondButton = (props: SnackBarProps) => Boolean(props.secondaryButtonText || props.secondaryButtonTextIntlId);

/** One button beside the text, or two below it. */
function SnackBarButtons(props: SnackBarProps) {
  const hasTwo = hasSecondButton(props);
  // Built once for both layouts. With two buttons the style is `false`, which React Native
  // ignores, so the small negative margin applies only beside the text.
  const primary = (
    <SnackBarButton
      text={props.buttonText}
      intlId={props.buttonTextIntlId}
      intlValues={props.buttonTextIntlValues}
      onPress={props.onButtonPress}
      style={!hasTwo && styles.besideText}
    />
  );
  // A single button without text or id isn't rendered, even if it has a handler.
  if (!hasTwo) return (props.buttonText || props.buttonTextIntlId) && primary;
  return (
    <View style={styles.buttons}>
      <SnackBarButton
        text={props.secondaryButtonText}
        intlId={props.secondaryButtonTextIntlId}
        intlValues={props.secondaryButtonTextIntlValues}
        onPress={props.onSecondaryButtonPress}
        style={styles.secondary}
      />
      {primary}
    </View>
  );
}

/** A short message that fades in and out. `style` sets its position. */
export const SnackBar = memo(function SnackBar({ visible = true, style, image, ...content }: SnackBarProps) {
  // The memo compares `style` by identity. A caller that creates a new object at each render gets
  // new animation styles each time, and `SnackBar` renders again as well.
  const animationStyles = useMemo(() => extendAnimationStyles(SnackBarContainerStyles, style), [style]);
  // The texts and buttons stay until the box has faded out. A box that was never visible has none.
  const [hasContent, setHasContent] = useState(visible);
  // Setting the state during the render makes React repeat it at once, so the content is there
  // from the start of the fade in. The check of `hasContent` prevents an endless loop. On the way
  // out nothing happens here: the content goes when the finished animation sets the state to
  // `visible`, which is then false.
  if (visible && !hasContent) setHasContent(true);

  return (
    <AnimationInjector
      animationState={visible ? 'visible' : 'hidden'}
      animationStyles={animationStyles}
      onAnimationFinished={() => setHasContent(visible)}
    >
      <Animated.View
        aria-live="assertive"
        style={[
          styles.box,
          hasSecondButton(content) ? styles.column : styles.row,
          // Even an empty box would catch touches that are meant for the content below it.
          { pointerEvents: visible ? 'auto' : 'none' },
        ]}
      >
        {image && (
          <View style={styles.picture}>
            <Image fastImage source={image} tintColor={Colors.content.primaryInverted} style={styles.image} />
          </View>
        )}
        {hasContent && <SnackBarTexts {...content} />}
        {hasContent && <SnackBarButtons {...content} />}
      </Animated.View>
    </AnimationInjector>
  );
});

/**
 * The texts grow to push a single button to the edge, and shrink so that a long message wraps
 * instead of pushing it out of the row.
 */
const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    zIndex: 10,
    borderRadius: 8,
    padding: 16,
    shadowColor: Colors.static.content.keyDark,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  column: { flexDirection: 'column' },
  picture: { marginRight: 12, marginVertical: -2 },
  image: { width: 24, height: 24 },
  texts: { flexGrow: 1, flexShrink: 1 },
  label: { marginLeft: 16 },
  besideText: { marginVertical: -2 },
  secondary: { marginRight: 12 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', width: '100%', marginTop: 8 },
});
