import type { ComponentType } from 'react';

interface Styled {
  style?: unknown;
}

/** Makes new components that draw the given one in a preset style. A style at the place of use is laid over it. */
export const typedFactory =
  <Props extends Styled>(Component: ComponentType<Props>) =>
  (preset: Props['style']) =>
  (props: Props) => <Component {...props} style={props.style ? [preset, props.style] : preset} />;
