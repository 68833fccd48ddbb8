/*
 * Renders the title and the optional subtitle of the sliding button in one animated column. The
 * shared values that the drag gesture writes set the column's opacity, so the texts fade along
 * with the cursor without a React render for each step. Each text can be a plain string or a
 * message id with values, and `Text` receives both forms.
 */
import { StyleSheet } from 'react-native';
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';
import type { MessageId } from '@/foundation/keys/messageIds';
import { getExtendedTestID } from '../getExtendedTestID';
import type { IntlValuesMap } from '../Text/IntlValuesMap';
import { Text } from '../Text/Text';
import { Colors } from '../tokens/Colors';
import type { CursorTravel } from './useCursorGesture';

/**
 * `maximumX` is left out because the fade depends only on the way to `triggerPoint`.
 */
export interface SlidingButtonLabelsProps extends Omit<CursorTravel, 'maximumX'> {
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

/** What the track says. It fades as the cursor comes over it. */
export function SlidingButtonLabels({
  translateX,
  hasTriggered,
  triggerPoint,
  isLoading,
  ...props
}: SlidingButtonLabelsProps) {
  const { titleTextColor = Colors.static.bg.keyLight, subtitleTextColor = Colors.static.bg.keyLight } = props;
  const fadingStyle = useAnimatedStyle(() => {
    // `hasTriggered` is needed besides the position: after a confirmed release the cursor moves
    // back to the middle of the track, which can lie before `triggerPoint`, and the texts would
    // reappear there.
    const isHidden = isLoading || hasTriggered.value || translateX.value >= triggerPoint;
    // With a `triggerPoint` of 200, the opacity is 1 at 0, 0.65 at 100 and nearly 0.3 just before
    // 200, where it drops to 0.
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

const styles = StyleSheet.create({ column: { alignItems: 'center' }, label: { textAlign: 'center' } });
