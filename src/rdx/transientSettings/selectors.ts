/*
 * Reads the selected settings entry, which is undefined if none is selected.
 */
import type { RootState } from '@/rdx/allReducers';

export const selectCurrentSelectedSetting = ({ transientSettings }: RootState) => transientSettings.selectedSetting;
