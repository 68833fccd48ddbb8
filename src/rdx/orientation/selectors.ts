import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { AppContentOrientation } from './types';

export const selectAppContentOrientation = ({ orientation }: RootState) => orientation.appContentOrientation;

export const selectIsTablet = ({ orientation }: RootState) => orientation.isTablet;

/** By this, and not by the window's size, a screen chooses between its two layouts. */
export const useIsAppContentOrientationLandscape = () =>
  useSelector(selectAppContentOrientation) === AppContentOrientation.Landscape;

export const useIsTablet = () => useSelector(selectIsTablet);
