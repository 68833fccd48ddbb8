import type { KeyboardEvent } from 'react';
import type { ViewProps } from 'react-native';
import type { GetArrowKeyProps } from './contract';

const STEP = 16;

const steps: Partial<Record<string, { x: number; y: number }>> = {
  ArrowLeft: { x: -STEP, y: 0 },
  ArrowRight: { x: STEP, y: 0 },
  ArrowUp: { x: 0, y: -STEP },
  ArrowDown: { x: 0, y: STEP },
};

/** In a browser every view supports `onKeyDown`, but it is missing in the type. */
interface KeyboardProps extends ViewProps {
  onKeyDown(event: KeyboardEvent): void;
}

export const getArrowKeyProps: GetArrowKeyProps = (move): KeyboardProps => ({
  onKeyDown(event: KeyboardEvent) {
    const step = steps[event.key];
    if (!step) return;
    // Otherwise the page scrolls.
    event.preventDefault();
    move(step);
  },
});
