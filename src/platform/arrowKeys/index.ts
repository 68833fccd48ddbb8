import type { GetArrowKeyProps } from './contract';

/** Android tells its apps nothing of arrow keys: they move the focus. */
export const getArrowKeyProps: GetArrowKeyProps = () => ({});
