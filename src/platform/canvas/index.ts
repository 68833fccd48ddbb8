import { requireNativeView, requireOptionalNativeModule } from 'expo';
import { createElement, useImperativeHandle } from 'react';
import { Image } from 'react-native';
import type { CanvasHandle, CanvasViewProps, CanvasView as Contract } from './contract';

/** The app's own Android module and the view of the same name. Null in builds without them. */
const module = requireOptionalNativeModule<CanvasHandle>('CanvasView');
const NativeCanvas = module && requireNativeView<Omit<CanvasViewProps, 'ref'>>('CanvasView');

const refuse = async (): Promise<never> => {
  throw new Error('CanvasView is not part of this build: nobody can draw here');
};
const handle: CanvasHandle = {
  clearDrawingAsync: async () => module?.clearDrawingAsync(),
  saveDrawingAsync: module ? () => module.saveDrawingAsync() : refuse,
};

export const CanvasView: Contract = ({ ref, ...props }) => {
  useImperativeHandle(ref, () => handle, []);
  if (NativeCanvas) return createElement(NativeCanvas, props);
  const { imageUri, onPictureFailed, style } = props;
  // Without the native view, the picture is only shown.
  return createElement(Image, {
    source: { uri: imageUri },
    onError: onPictureFailed,
    resizeMode: 'contain',
    style: [{ flex: 1 }, style as object],
  });
};
