import type { ComponentType, ReactNode } from 'react';

/** Missing props are inherited from the surrounding shape. */
interface ShapeProps {
  fill?: string;
  fillRule?: 'evenodd' | 'nonzero';
  clipRule?: 'evenodd' | 'nonzero';
  stroke?: string;
  strokeWidth?: number;
  strokeLinecap?: 'butt' | 'round' | 'square';
  strokeLinejoin?: 'bevel' | 'miter' | 'round';
  /** The length of the line's dashes and of the gaps between them. */
  strokeDasharray?: number;
  strokeDashoffset?: number;
  children?: ReactNode;
}

interface SvgProps extends ShapeProps {
  width?: number | string;
  height?: number | string;
  viewBox?: string;
  role?: 'img';
  'aria-label'?: string;
}

/** The elements of SVG. */
export interface Drawing {
  Svg: ComponentType<SvgProps>;
  G: ComponentType<ShapeProps>;
  Path: ComponentType<ShapeProps & { d: string }>;
  Circle: ComponentType<ShapeProps & { cx: number; cy: number; r: number }>;
  Rect: ComponentType<ShapeProps & { x?: number; y?: number; width: number; height: number; rx?: number }>;
}
