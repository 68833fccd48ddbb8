import type { PropsWithChildren } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Icon } from '@/uikit/Icon/Icon';
import { Colors } from '@/uikit/tokens/Colors';
import type { IconName } from '@/uikit/tokens/iconGlyphs';
import { Draggable } from './Draggable';
import { ICON_SIZE, useBubblePosition } from './useBubblePosition';

/** Floats above every other view, at the position to which it was last dragged. */
export const Bubble = ({ onPress, children }: PropsWithChildren<{ onPress(): void }>) => {
  const { bubblePosition, saveBubblePosition } = useBubblePosition();
  return (
    <Draggable
      {...bubblePosition}
      nativeID="bug-button-container"
      aria-label="Report a bug"
      onPress={onPress}
      onPanGestureEventEnd={saveBubblePosition}
      style={styles.bubble}
    >
      {children}
    </Draggable>
  );
};

interface BugButtonProps {
  onPress(): void;
  iconName?: IconName;
  iconColor?: string;
}

/** Opens the bug reporter. */
export const BugButton = ({
  onPress,
  iconName = 'bug-filled',
  iconColor = Colors.content.dangerSecondary,
}: BugButtonProps) => {
  const { width, height } = useWindowDimensions();
  return (
    // The key remounts the bubble when the device is rotated, because its old position may be off screen.
    <Bubble key={`${width} × ${height}`} onPress={onPress}>
      <View style={styles.circle}>
        <Icon name={iconName} size={24} color={iconColor} />
      </View>
    </Bubble>
  );
};

const round = { width: ICON_SIZE, height: ICON_SIZE, borderRadius: ICON_SIZE / 2 };

const styles = StyleSheet.create({
  bubble: { ...round, position: 'absolute', top: 0, left: 0, zIndex: 9999 },
  circle: {
    ...round,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.layer.floor3,
    shadowColor: Colors.black,
    shadowOpacity: 0.2,
    shadowRadius: 6,
    shadowOffset: { width: 0, height: 0 },
    elevation: 20,
  },
});
