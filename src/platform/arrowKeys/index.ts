import type { GetArrowKeyProps } from './contract';

/** On Android, arrow keys move the focus and aren't passed to the app. */
export const getArrowKeyProps: GetArrowKeyProps = () => ({});
