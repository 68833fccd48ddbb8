import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';

const landscape = { paddingHorizontal: 40 };
const portrait = { paddingHorizontal: 24 };

/** The room that every section of the card keeps at its sides. */
export const useSideInset = () => (useIsAppContentOrientationLandscape() ? landscape : portrait);
