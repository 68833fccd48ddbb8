import type { RootState } from '@/rdx/allReducers';

export const selectIsRightDrawerOpen = ({ navigation }: RootState) => navigation.isRightDrawerOpen;
