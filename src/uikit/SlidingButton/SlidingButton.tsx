/*
 * Lays out a track with fading labels and a draggable cursor on top, and connects them through two
 * shared values: the cursor's position and whether the button has been confirmed. The button owns
 * both values and hands them down with the travel limits worked out from the window's width.
 * Labels and track only read them to set their opacity, so they can follow a drag without a React
 * render. Activation by a screen reader takes another path and reports the confirmation directly.
 */
import { type Ref, useImperativeHandle } from 'react';
import { I18nManager, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import type { MessageId } from '@/foundation/keys/messageIds';
import { getActivationProps } from '@/platform/activation';
import { getExtendedTestID } from '@/uikit/getExtendedTestID';
import type { IntlValuesMap, PrimitiveIntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { type KitColor, useDynamicColor } from '@/uikit/UIKitProvider/UIKitProvider';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { BUTTON_HEIGHT, CURSOR_SIZE, CURSOR_SPACING, Cursor, slidingButtonTestIDs } from './Cursor';
import { morphSets } from './morph';
import type { CursorGestureHandlers, CursorGestureOptions, CursorTravel } from './useCursorGesture';

/**
 * `maximumX` is left out because the labels fade relative to the trigger point, not to the end of
 * the track.
 */
interface SlidingButtonLabelsProps extends Omit<CursorTravel, 'maximumX'> {
  title?: string;
  titleIntlId?: MessageId;
  titleIntlValues?: IntlValuesMap;
  titleTextColor?: string;
  subtitle?: string;
  subtitleIntlId?: MessageId;
  subtitleIntlValues?: IntlValuesMap;
  subtitleTextColor?: string;
  isLoading: boolean;
  testID?: string;
}

/** The labels on the track. They fade out as the cursor moves over them. */
function SlidingButtonLabels({
  translateX,
  hasTriggered,
  triggerPoint,
  isLoading,
  ...props
}: SlidingButtonLabelsProps) {
  const { titleTextColor = Colors.static.bg.keyLight, subtitleTextColor = Colors.static.bg.keyLight } = props;
  const fadingStyle = useAnimatedStyle(() => {
    // `hasTriggered` is needed besides the position: a confirmed cursor rests in the middle, which
    // with the default trigger point of 0.6 lies before that point, and the labels would show
    // again.
    const isHidden = isLoading || hasTriggered.value || translateX.value >= triggerPoint;
    // With a trigger point of 171.6, the opacity is 0.65 at 85.8 and nears 0.3 just before the
    // point, where it drops to 0.
    return { opacity: isHidden ? 0 : interpolate(translateX.value, [0, triggerPoint], [1, 0.3]) };
  });
  return (
    <Animated.View style={[styles.column, fadingStyle]}>
      <Text
        type="BodyLAccent"
        color={titleTextColor}
        intlId={props.titleIntlId}
        intlValues={props.titleIntlValues}
        allowFontScaling={false}
        style={styles.label}
        testID={getExtendedTestID(props.testID, 'title') || undefined}
      >
        {props.title}
      </Text>
      {(props.subtitle || props.subtitleIntlId) && (
        <Text
          type="BodyXSRegular"
          color={subtitleTextColor}
          intlId={props.subtitleIntlId}
          intlValues={props.subtitleIntlValues}
          allowFontScaling={false}
          style={styles.label}
          testID={getExtendedTestID(props.testID, 'subtitle') || undefined}
        >
          {props.subtitle}
        </Text>
      )}
    </Animated.View>
  );
}

/**
 * The confirmation lives in a shared value and not in a prop, so a caller can only undo it through
 * this handle.
 */
export interface SlidingButtonRef {
  /** Undoes a confirmation: the cursor returns to its start and can be dragged again. */
  reset(): void;
}

/**
 * The button supplies these four itself; `isLoading` comes back below as an optional prop.
 */
type LabelProps = Omit<SlidingButtonLabelsProps, 'translateX' | 'hasTriggered' | 'triggerPoint' | 'isLoading'>;

export interface SlidingButtonProps
  extends CursorGestureHandlers,
    LabelProps,
    Pick<CursorGestureOptions, 'scrollViewRef'> {
  accessibilityLabel?: string;
  accessibilityLabelIntlId?: MessageId;
  accessibilityLabelIntlValues?: PrimitiveIntlValuesMap;
  /** The icons that the cursor shows while it is dragged. */
  variant?: keyof typeof morphSets;
  /** Free space on each side of the window. The button fills the rest of the window's width. */
  marginHorizontal?: number;
  /** To confirm, the cursor has to be released beyond this point of the track, from 0 to 1. */
  triggerPortionPointOfButton?: number;
  disabled?: boolean;
  isLoading?: boolean;
  /**
   * Colour of the track, and also of the spinner and of the icon beyond the trigger point.
   */
  color?: string;
  /** Colour of the track while the button is disabled or loading. */
  disabledColor?: KitColor;
  cursorBackgroundColor?: KitColor;
  cursorIconColor?: string;
  ref?: Ref<SlidingButtonRef>;
}

/**
 * In milliseconds, as long as the cursor's glide to its resting position.
 */
const FADING = { duration: 300 };

/** A button against accidental presses: to confirm, its cursor has to be dragged along the track. */
export function SlidingButton({ ref, ...props }: SlidingButtonProps) {
  const { variant = 'food', marginHorizontal = 24, triggerPortionPointOfButton = 0.6, testID } = props;
  const { disabled = false, isLoading = false, onGestureEnd } = props;
  const { color = Colors.bg.actionPrimary, disabledColor = Colors.bgActive.actionSecondary } = props;
  const label = useIntlMessage(props.accessibilityLabelIntlId, props.accessibilityLabelIntlValues);

  const buttonWidth = useWindowDimensions().width - 2 * marginHorizontal;
  // How far the cursor can travel: its own 48 and the spacing of 4 at both ends are taken off. A
  // window of 390 with the default margin gives a track of 342, a maximum of 286 and a trigger
  // point of 171.6.
  const maximumX = buttonWidth - CURSOR_SIZE - 2 * CURSOR_SPACING;
  const travel = {
    translateX: useSharedValue(0),
    hasTriggered: useSharedValue(false),
    maximumX,
    triggerPoint: maximumX * triggerPortionPointOfButton,
  };
  const { translateX, hasTriggered } = travel;
  // Shared values keep their identity between renders, so the handle stays the same object too.
  useImperativeHandle(
    ref,
    () => ({
      reset() {
        // The cursor reacts to this change: it turns its icon back and lifts the lock that the
        // confirmation put on dragging.
        hasTriggered.value = false;
        // A plain number replaces a running animation, so the cursor jumps to its start instead of
        // gliding.
        translateX.value = 0;
      },
    }),
    [hasTriggered, translateX],
  );

  // Resolved here, since a hook can't be called inside the animated style below.
  const trackColor = useDynamicColor(disabled || isLoading ? disabledColor : color) ?? '';
  // After a confirmation the track fades out and leaves the cursor alone. Loading brings it back,
  // in the disabled colour, behind the spinner.
  const trackStyle = useAnimatedStyle(() => ({
    backgroundColor: withTiming(trackColor, FADING),
    opacity: withTiming(hasTriggered.value && !isLoading ? 0 : 1, FADING),
  }));
  // Activation doesn't pass through the cursor's gesture and its lock, so disabled and loading
  // have to be checked again here.
  const activate = () => {
    if (!disabled && !isLoading) onGestureEnd?.(true);
  };
  // In both children the explicit props stand after `{...props}`, so the defaults resolved above
  // win over values the caller left undefined.
  return (
    <View
      role="button"
      aria-label={label || props.accessibilityLabel}
      aria-disabled={disabled}
      aria-busy={isLoading}
      testID={testID}
      {...getActivationProps(activate)}
      style={styles.row}
    >
      <Animated.View
        testID={slidingButtonTestIDs.SlidingButton.animatedButtonView}
        style={[styles.track, { width: buttonWidth }, trackStyle]}
      >
        <SlidingButtonLabels {...props} {...travel} isLoading={isLoading} />
      </Animated.View>
      <Cursor
        {...props}
        {...travel}
        morphStages={morphSets[variant]}
        buttonWidth={buttonWidth}
        marginHorizontal={marginHorizontal}
        disabled={disabled}
        isLoading={isLoading}
        activeColor={color}
        iconColor={props.cursorIconColor ?? Colors.bg.actionPrimary}
        backgroundColor={props.cursorBackgroundColor ?? Colors.static.bg.keyLight}
      />
    </View>
  );
}

/**
 * The uneven padding of the track moves the centred labels 8 to the right, half of 40 minus 24,
 * away from the resting cursor.
 */
const styles = StyleSheet.create({
  // The radius is for the ring that a browser shows around the focused button.
  row: { flexDirection: I18nManager.isRTL ? 'row-reverse' : 'row', borderRadius: BUTTON_HEIGHT / 2 },
  track: {
    height: BUTTON_HEIGHT,
    borderRadius: BUTTON_HEIGHT / 2,
    alignItems: 'center',
    justifyContent: 'center',
    paddingLeft: 40,
    paddingRight: 24,
  },
  column: { alignItems: 'center' },
  label: { textAlign: 'center' },
});
