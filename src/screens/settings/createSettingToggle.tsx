/*
 * Builds a row component from a selector and an action creator. The row keeps no state: a switch
 * dispatches the new value, and the toggle shows what the selector then returns.
 */
import type { PayloadActionCreator } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { GenericRowWithToggle, type GenericRowWithToggleProps } from './GenericRowWithToggle';

/**
 * Leaves out the props that the created row fills in itself.
 */
type Row = Omit<GenericRowWithToggleProps, 'toggleValue' | 'onValueChange' | 'isDisabled'>;

interface Setting {
  select(state: RootState): boolean;
  set: PayloadActionCreator<boolean>;
}

/** Creates the row that switches a setting in the store on and off. */
export const createSettingToggle =
  ({ select, set }: Setting, row: Row) =>
  ({ isDisabled }: { isDisabled?: boolean }) => {
    const dispatch = useDispatch();
    return (
      <GenericRowWithToggle
        {...row}
        toggleValue={useSelector(select)}
        isDisabled={isDisabled}
        onValueChange={(value) => dispatch(set(value))}
      />
    );
  };
