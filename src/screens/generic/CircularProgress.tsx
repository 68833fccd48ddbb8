/*
 * Draws progress as two circles on top of each other: a full track, and a dashed one whose offset
 * hides the missing part. CircularProgress works out the offset with getRingOffset and passes it
 * to the memoized Ring, while the children are laid over the middle.
 */
import { memo, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from '@/platform/drawing';
import { Colors } from '@/uikit/tokens/Colors';

const STROKE_WIDTH = 4;

interface RingProps {
  radius: number;
  offset: number;
  color: string;
  trackColor: string;
}

/**
 * All props are plain strings and numbers, so an unchanged rounded offset skips this render even
 * if the children change.
 */
const Ring = memo(function Ring({ radius, offset, color, trackColor }: RingProps) {
  // A stroke is centred on its path, so the radius shrinks by half the stroke. With radius 31 the
  // path is at 29 and the outer edge at 31, just inside the Svg.
  const circle = { cx: radius, cy: radius, r: radius - STROKE_WIDTH / 2, strokeWidth: STROKE_WIDTH, fill: 'none' };
  const circumference = 2 * Math.PI * circle.r;
  return (
    <View style={styles.fromTheTop}>
      <Svg width={2 * radius} height={2 * radius}>
        <Circle {...circle} stroke={trackColor} />
        <Circle {...circle} stroke={color} strokeDasharray={circumference} strokeDashoffset={offset} />
      </Svg>
    </View>
  );
});

interface CircularProgressProps extends PropsWithChildren {
  radius?: number;
  /** From 0 to 1. Other values are clamped. */
  progress: number;
  progressStrokeColor?: string;
  backgroundColor?: string;
}

/** A ring around its children that fills clockwise from the top. */
export const CircularProgress = memo(function CircularProgress({
  radius = 31,
  progress,
  progressStrokeColor = Colors.content.actionPrimary,
  backgroundColor = Colors.bg.neutralSecondary,
  children,
}: CircularProgressProps) {
  // Has to equal the circumference in Ring, as the offset is measured against the dash length
  // there.
  const circumference = 2 * Math.PI * (radius - STROKE_WIDTH / 2);
  const offset = getRingOffset(circumference, progress);
  return (
    <View>
      <Ring radius={radius} offset={offset} color={progressStrokeColor} trackColor={backgroundColor} />
      {children && <View style={styles.middle}>{children}</View>}
    </View>
  );
});

const STEPS = 20;

const roundTo = (value: number, unit: number) => Math.round(value / unit) * unit;

/** The `strokeDashoffset` of the ring. Rounded to steps of 5 %, so that a countdown doesn't render the ring every second. */
export const getRingOffset = (circumference: number, progress: number) => {
  // For progress 0.52 and the default radius, 0.48 is missing. That is 9.6 steps, rounded to 10,
  // so half of the circumference of about 182.21 is hidden: an offset of about 91.1.
  const missing = 1 - Math.min(Math.max(progress, 0), 1);
  return roundTo((Math.round(missing * STEPS) / STEPS) * circumference, 0.05);
};

/**
 * SVG circles start at three o'clock, so a turn by 270 degrees moves the start to the top.
 */
const styles = StyleSheet.create({
  fromTheTop: { transform: [{ rotate: '270deg' }] },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
