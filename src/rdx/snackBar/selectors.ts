import type { RootState } from '@/rdx/allReducers';

export const selectSnackBarMessage = ({ snackBar }: RootState) => snackBar.message;
