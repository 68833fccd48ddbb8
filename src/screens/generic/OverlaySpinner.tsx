import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { Overlay } from './Overlay';
import { ZIndex } from './ZIndex';

interface Props {
  /** An opaque one hides the content; without any it is dimmed. */
  backgroundColor?: string;
  spinnerSize?: number;
  spinnerColor?: string;
}

/** Covers a screen while a request runs. */
export const OverlaySpinner = memo(function OverlaySpinner({ backgroundColor, spinnerSize, spinnerColor }: Props) {
  return (
    <Overlay backgroundColor={Colors.transparent} testID={$tid.components.OverlaySpinner.view}>
      <Overlay backgroundColor={backgroundColor} />
      <Spinner size={spinnerSize} color={spinnerColor} style={styles.spinner} />
    </Overlay>
  );
});

const styles = StyleSheet.create({ spinner: { position: 'absolute', zIndex: ZIndex.max } });
