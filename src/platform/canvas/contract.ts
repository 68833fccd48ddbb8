import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface CanvasHandle {
  /** Removes everything that was drawn on the picture. */
  clearDrawingAsync(): Promise<void>;
  /** Returns the address of the picture together with the drawing. */
  saveDrawingAsync(): Promise<string>;
}

export interface CanvasViewProps {
  imageUri: string;
  onStrokeDrawn(): void;
  /** The picture can't be loaded, so there is nothing to draw on. */
  onPictureFailed?(): void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CanvasHandle>;
}

/** A picture that people draw on. */
export type CanvasView = ComponentType<CanvasViewProps>;
