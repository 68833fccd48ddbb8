import { createElement, useEffect, useEffectEvent, useImperativeHandle, useMemo, useRef } from 'react';
import { View } from 'react-native';
import type { CanvasView as Contract } from './contract';
import { Drawing } from './Drawing';

const canvasStyle = {
  width: '100%',
  height: '100%',
  objectFit: 'contain',
  display: 'block',
  // A finger has to draw here, not to scroll.
  touchAction: 'none',
} as const;

/** Draws by touch, pen, mouse or arrow keys. With Shift, the arrow keys move the pen without drawing. */
export const CanvasView: Contract = ({ imageUri, onStrokeDrawn, onPictureFailed, style, ref }) => {
  const canvas = useRef<HTMLCanvasElement>(null);
  const drawing = useMemo(() => new Drawing(), []);
  const fail = useEffectEvent(() => onPictureFailed?.());
  useEffect(() => {
    if (canvas.current) drawing.show(canvas.current, imageUri).catch(() => fail());
  }, [drawing, imageUri]);
  useImperativeHandle(ref, () => drawing, [drawing]);

  const finish = () => {
    if (drawing.endStroke()) onStrokeDrawn();
  };
  const handlers = {
    onPointerDown: (event: PointerEvent) => {
      canvas.current?.setPointerCapture(event.pointerId);
      drawing.startStroke(event);
    },
    onPointerMove: (event: PointerEvent) => drawing.continueStroke(event),
    onPointerUp: finish,
    onPointerCancel: finish,
    onKeyDown: (event: KeyboardEvent) => {
      if (!drawing.moveByKey(event)) return;
      event.preventDefault();
      if (!event.shiftKey) onStrokeDrawn();
    },
  };
  return createElement(
    View,
    { style },
    createElement('canvas', {
      ref: canvas,
      tabIndex: 0,
      role: 'img',
      'aria-label': 'Picture to draw on',
      style: canvasStyle,
      ...handlers,
    }),
  );
};
