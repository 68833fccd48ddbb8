/*
 * Shows a spinner on top of two stacked layers: a transparent outer one that fills the parent and
 * carries the test ID, and an inner one that does the dimming or hiding. The colour goes only to
 * the inner layer, so an undefined one becomes the scrim there.
 */
import { memo, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { ZIndex } from './ZIndex';

type OverlayProps = PropsWithChildren<{ backgroundColor?: string; testID?: string }>;

const Overlay = ({ backgroundColor = Colors.special.scrim, testID, children }: OverlayProps) => (
  <View style={[styles.cover, { backgroundColor }]} testID={testID}>
    {children}
  </View>
);

interface Props {
  /** An opaque colour hides the content. By default the content is dimmed. */
  backgroundColor?: string;
  spinnerSize?: number;
  spinnerColor?: string;
}

/** Covers a screen while a request is pending. */
export const OverlaySpinner = memo(function OverlaySpinner({ backgroundColor, spinnerSize, spinnerColor }: Props) {
  // Inside the outer layer the dimming and the spinner are siblings, so the spinner needs the
  // higher zIndex (9999 against 999) to stay in front and undimmed.
  return (
    <Overlay backgroundColor={Colors.transparent} testID={$tid.components.OverlaySpinner.view}>
      <Overlay backgroundColor={backgroundColor} />
      <Spinner size={spinnerSize} color={spinnerColor} style={styles.spinner} />
    </Overlay>
  );
});

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, zIndex: ZIndex.high, alignItems: 'center', justifyContent: 'center' },
  spinner: { position: 'absolute', zIndex: ZIndex.max },
});
