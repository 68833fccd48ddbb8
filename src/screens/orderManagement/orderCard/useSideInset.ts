import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';

const landscape = { paddingHorizontal: 40 };
const portrait = { paddingHorizontal: 24 };

/** The horizontal padding of every section of the card. */
export const useSideInset = () => (useIsAppContentOrientationLandscape() ? landscape : portrait);
