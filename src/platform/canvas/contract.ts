import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface CanvasHandle {
  /** Leaves the bare picture. */
  clearDrawingAsync(): Promise<void>;
  /** Gives the address of the picture with what was drawn on it. */
  saveDrawingAsync(): Promise<string>;
}

export interface CanvasViewProps {
  imageUri: string;
  onStrokeDrawn(): void;
  /** The picture can't be read: nobody can draw on it. */
  onPictureFailed?(): void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CanvasHandle>;
}

/** A picture that people draw on. */
export type CanvasView = ComponentType<CanvasViewProps>;
