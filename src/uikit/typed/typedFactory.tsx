import type { ComponentType } from 'react';

interface Styled {
  style?: unknown;
}

/** Returns a function that gives the component a preset style. The `style` prop overrides the preset. */
export const typedFactory =
  <Props extends Styled>(Component: ComponentType<Props>) =>
  (preset: Props['style']) =>
  (props: Props) => <Component {...props} style={props.style ? [preset, props.style] : preset} />;
