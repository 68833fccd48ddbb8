import { createElement } from 'react';
import type { Drawing } from './contract';

// Browsers support SVG elements natively.
const drawing: Drawing = {
  Svg: (props) => createElement('svg', props),
  G: (props) => createElement('g', props),
  Path: (props) => createElement('path', props),
  Circle: (props) => createElement('circle', props),
  Rect: (props) => createElement('rect', props),
};

export const { Svg, G, Path, Circle, Rect } = drawing;
