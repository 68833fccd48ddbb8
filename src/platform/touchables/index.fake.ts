import type { Touchables } from './contract';
import { plainTouchables } from './plainTouchables';

export const touchables: Touchables = plainTouchables;
export const gestureTouchables: Touchables = plainTouchables;
