import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CanvasView } from '@/platform/canvas';
import type { CanvasHandle } from '@/platform/canvas/contract';
import { ScreenshotDrawToolbar } from './ScreenshotDrawToolbar';

interface BugReporterDrawViewProps {
  imageUri: string;
  onPressClose(): void;
  /** Receives the URI of the picture with the drawing on it. */
  onPressSaveDrawing(savedDrawing: string): void;
  onPressClearDrawing?(): void;
  /** Called when the device can't read the picture. */
  onPictureFailed?(): void;
}

/** Lets the user draw on a picture to point out what is wrong. */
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
