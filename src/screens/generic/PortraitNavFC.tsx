import { type ComponentType, memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { ElevationStyles } from '@/uikit/tokens/ElevationStyles';
import { IconButton } from './IconButton';
import { ZIndex } from './ZIndex';

export interface PortraitNavFCProps {
  intlTitle?: MessageId;
  /** Rendered instead of the title. */
  titleComponent?: ComponentType;
  /** A second title, in the middle of the whole bar. */
  intlTitleCenter?: MessageId;
  /** Rendered instead of the back arrow. */
  leftButtonComponent?: ComponentType;
  rightButtonComponent?: ComponentType;
  onGoBackPress(): void;
  /** Hides the arrow, but keeps its space. */
  shouldHideLeftButton?: boolean;
  /** Removes the arrow and its space. */
  shouldHideBackButton?: boolean;
  hideShadow?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  leftButtonStyle?: StyleProp<ViewStyle>;
  backBtnTestID: string;
  titleTestID: string;
  centerTitleTestID: string;
}

const LeftSlot = (props: PortraitNavFCProps) => {
  const { leftButtonComponent: LeftButton, shouldHideLeftButton, shouldHideBackButton, leftButtonStyle } = props;
  if (shouldHideLeftButton) return <View style={[styles.leftSlot, leftButtonStyle, styles.empty]} />;
  if (LeftButton) {
    return (
      <View style={[styles.leftSlot, leftButtonStyle]}>
        <LeftButton />
      </View>
    );
  }
  if (shouldHideBackButton) return null;
  return (
    <IconButton
      name="arrow-left"
      label={$tk.global.actions.goBack}
      onPress={props.onGoBackPress}
      style={[styles.leftSlot, leftButtonStyle]}
      testID={props.backBtnTestID}
    />
  );
};

/** The header of portrait screens without defaults, so that it also works outside the navigation. */
export const PortraitNavFC = memo(function PortraitNavFC(props: PortraitNavFCProps) {
  const { titleComponent: Title, rightButtonComponent: RightButton, hideShadow, containerStyle } = props;
  return (
    <View style={[styles.bar, RightButton && styles.withRightButton, !hideShadow && styles.shadow, containerStyle]}>
      <View style={styles.left}>
        <LeftSlot {...props} />
        <View style={styles.title}>
          {Title ? (
            <Title />
          ) : (
            <Text type="BodyLAccent" numberOfLines={2} intlId={props.intlTitle} testID={props.titleTestID} />
          )}
        </View>
      </View>
      {props.intlTitleCenter && (
        <View style={styles.center}>
          <Text type="BodyLAccent" intlId={props.intlTitleCenter} testID={props.centerTitleTestID} />
        </View>
      )}
      {RightButton && <RightButton />}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    width: '100%',
    minHeight: 56,
    paddingHorizontal: 24,
    // Small enough that a title of two lines doesn't make the bar higher.
    paddingVertical: 4,
    backgroundColor: Colors.layer.floor1,
    zIndex: ZIndex.min,
  },
  withRightButton: { paddingVertical: 0, zIndex: ZIndex.low },
  shadow: { ...ElevationStyles.elevation3, zIndex: ZIndex.high },
  left: { flex: 1, flexDirection: 'row', alignItems: 'center', zIndex: ZIndex.low },
  // The padding makes the touch area bigger, and the negative margins keep the icon in place.
  leftSlot: { padding: 16, marginLeft: -16, marginVertical: -16, marginRight: 19 },
  empty: { marginRight: 0 },
  title: { flex: 1, justifyContent: 'center', marginRight: 1 },
  center: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: ZIndex.min,
  },
});
