/*
 * Defines the shadow presets, all built by one helper so that each sets the same five properties.
 */
import { Colors } from './Colors';
import { CoreColors } from './CoreColors';

/**
 * `height` moves the shadow down; it has no sideways offset. `shadow(3, 0.27, 4.65, 6)` gives
 * offset 3, opacity 0.27, radius 4.65 and elevation 6.
 */
const shadow = (height: number, shadowOpacity: number, shadowRadius: number, elevation: number) => ({
  shadowColor: CoreColors.black,
  shadowOffset: { width: 0, height },
  shadowOpacity,
  shadowRadius,
  elevation,
});

/** Shadow presets. Android uses `elevation`, browsers the other values. */
export const ElevationStyles = {
  none: { ...shadow(0, 0, 0, 0), backgroundColor: Colors.layer.floor1 },
  extraSmall: shadow(1, 0.22, 2.22, 3),
  small: shadow(3, 0.27, 4.65, 6),
  medium: shadow(6, 0.37, 7.49, 10),
  large: shadow(9, 0.48, 11.95, 14),
  elevation1: shadow(2, 0.16, 6, 2),
  elevation2: shadow(4, 0.2, 12, 5),
  elevation3: shadow(6, 0.24, 24, 9),
} as const;

export type ElevationStyleName = keyof typeof ElevationStyles;
