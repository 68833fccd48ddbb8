import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CanvasView } from '@/platform/canvas';
import type { CanvasHandle } from '@/platform/canvas/contract';
import { ScreenshotDrawToolbar } from './ScreenshotDrawToolbar';

interface BugReporterDrawViewProps {
  imageUri: string;
  onPressClose(): void;
  /** Gets the address of the picture with the drawing on it. */
  onPressSaveDrawing(savedDrawing: string): void;
  onPressClearDrawing?(): void;
  /** The device can't read the picture: there is nothing to draw on. */
  onPictureFailed?(): void;
}

/** Lets somebody point out on a picture what is wrong. */
export const BugReporterDrawView = memo(function BugReporterDrawView(props: BugReporterDrawViewProps) {
  const { imageUri, onPressClose, onPressSaveDrawing, onPressClearDrawing, onPictureFailed } = props;
  const canvas = useRef<CanvasHandle>(null);
  const [isCanvasDirty, setIsCanvasDirty] = useState(false);
  const clearDrawing = async () => {
    setIsCanvasDirty(false);
    await canvas.current?.clearDrawingAsync();
    onPressClearDrawing?.();
  };
  const saveDrawing = async () => {
    if (canvas.current) onPressSaveDrawing(await canvas.current.saveDrawingAsync());
  };
  return (
    <View style={styles.screen}>
      <CanvasView
        ref={canvas}
        imageUri={imageUri}
        onStrokeDrawn={() => setIsCanvasDirty(true)}
        onPictureFailed={onPictureFailed}
        style={StyleSheet.absoluteFill}
      />
      <ScreenshotDrawToolbar {...{ isCanvasDirty, clearDrawing, saveDrawing }} onClosePress={onPressClose} />
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1 } });
