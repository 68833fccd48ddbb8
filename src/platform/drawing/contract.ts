import type { ComponentType, ReactNode } from 'react';

/** What a shape does not say itself, it takes from the one around it. */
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

/** Vector drawings: the elements of SVG, by their names there. */
export interface Drawing {
  Svg: ComponentType<SvgProps>;
  G: ComponentType<ShapeProps>;
  Path: ComponentType<ShapeProps & { d: string }>;
  Circle: ComponentType<ShapeProps & { cx: number; cy: number; r: number }>;
  Rect: ComponentType<ShapeProps & { x?: number; y?: number; width: number; height: number; rx?: number }>;
}
