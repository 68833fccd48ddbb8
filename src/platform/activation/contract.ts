import type { ViewProps } from 'react-native';

/**
 * Props that let the Enter key and screen readers activate a view, but not touch or mouse: for controls that have to be
 * dragged by these.
 */
export type GetActivationProps = (activate: () => void) => ViewProps;
