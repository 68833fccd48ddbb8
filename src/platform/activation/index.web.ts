import type { KeyboardEvent, MouseEvent } from 'react';
import type { GetActivationProps } from './contract';

export const getActivationProps: GetActivationProps = (activate) => ({
  tabIndex: 0,
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== 'Enter' || event.repeat) return;
    event.preventDefault();
    activate();
  },
  // `detail` counts the presses of a pointer: clicks by a screen reader have none.
  onClick: ({ detail }: MouseEvent) => {
    if (detail === 0) activate();
  },
});
