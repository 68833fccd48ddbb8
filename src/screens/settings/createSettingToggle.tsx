import type { PayloadActionCreator } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { GenericRowWithToggle, type GenericRowWithToggleProps } from './GenericRowWithToggle';

type Row = Omit<GenericRowWithToggleProps, 'toggleValue' | 'onValueChange' | 'isDisabled'>;

/** The row of a setting that one selector reads and one action changes. */
export const createSettingToggle =
  (select: (state: RootState) => boolean, setValue: PayloadActionCreator<boolean>, row: Row) =>
  ({ isDisabled }: { isDisabled?: boolean }) => {
    const dispatch = useDispatch();
    return (
      <GenericRowWithToggle
        {...row}
        toggleValue={useSelector(select)}
        isDisabled={isDisabled}
        onValueChange={(value) => dispatch(setValue(value))}
      />
    );
  };
