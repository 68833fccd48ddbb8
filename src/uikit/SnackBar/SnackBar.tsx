import { memo, useMemo, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { AnimationInjector } from '../AnimationInjector/AnimationInjector';
import { Image } from '../Image/Image';
import { Colors } from '../tokens/Colors';
import { hasSecondButton, SnackBarButtons } from './SnackBarButtons';
import type { SnackBarProps } from './SnackBarProps';
import { extendAnimationStyles, SnackBarContainerStyles } from './SnackBarStyles';
import { SnackBarTexts } from './SnackBarTexts';

/** A short notice that fades in and out. `style` says where it stands. */
export const SnackBar = memo(function SnackBar({ visible = true, style, image, ...content }: SnackBarProps) {
  const animationStyles = useMemo(() => extendAnimationStyles(SnackBarContainerStyles, style), [style]);
  // What there is to read and press stays until the box has faded out, and is not there in a box that was never shown.
  const [hasContent, setHasContent] = useState(visible);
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
          // Also an empty box would catch the touches meant for what lies below it.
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
});
