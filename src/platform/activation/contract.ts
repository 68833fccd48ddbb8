import type { ViewProps } from 'react-native';

/**
 * Lets a view be activated by the keyboard's Enter and by a screen reader, and not by a finger or a mouse: for controls
 * that these have to drag.
 */
export type GetActivationProps = (activate: () => void) => ViewProps;
