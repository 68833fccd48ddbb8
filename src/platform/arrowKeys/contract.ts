import type { ViewProps } from 'react-native';

/** Lets the arrow keys move a view that is otherwise dragged, one step for each press. The view needs the focus. */
export type GetArrowKeyProps = (move: (step: { x: number; y: number }) => void) => ViewProps;
