import { createElement } from 'react';
import * as library from 'react-native-svg';
import type { Drawing } from './contract';

const drawing: Drawing = {
  Svg: (props) => createElement(library.Svg, props),
  G: (props) => createElement(library.G, props),
  Path: (props) => createElement(library.Path, props),
  Circle: (props) => createElement(library.Circle, props),
  Rect: (props) => createElement(library.Rect, props),
};

export const { Svg, G, Path, Circle, Rect } = drawing;
