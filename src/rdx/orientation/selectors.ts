import type { RootState } from '@/rdx/allReducers';

export const selectAppContentOrientation = ({ orientation }: RootState) => orientation.appContentOrientation;

export const selectIsTablet = ({ orientation }: RootState) => orientation.isTablet;
