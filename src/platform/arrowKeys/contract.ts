import type { ViewProps } from 'react-native';

/** For what a finger or a mouse drags: one press of an arrow key moves it a step. The view has to be in the focus. */
export type GetArrowKeyProps = (move: (step: { x: number; y: number }) => void) => ViewProps;
