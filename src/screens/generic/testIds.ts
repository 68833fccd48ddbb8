import { getExtendedTestID } from '@/uikit/getExtendedTestID';

export { getExtendedTestID };

// "list.text" is a part of a component, "list.@5" an item of a list, "list-selected" a state. Without an id the result is empty.

export const getCustomTestID = (id: string | undefined, custom: string): string =>
  id && custom ? `${id}.@${custom}` : '';

export const getIndexTestID = (id: string | undefined, index: number | undefined): string =>
  index === undefined ? '' : getCustomTestID(id, String(index));

export const getDisabledTestID = (id: string | undefined): string => (id ? `${id}-disabled` : '');

export const getSelectedTestID = (id: string | undefined): string => (id ? `${id}-selected` : '');

export const getErrorTestID = (id: string | undefined): string => getExtendedTestID(id, 'error');

export const getOptionCheckboxTestIDs = (id: string | undefined) => ({
  default: id ?? '',
  checked: getExtendedTestID(id, ':checked'),
  disabled: getExtendedTestID(id, '-disabled'),
  checkedDisabled: getExtendedTestID(id, ':checked-disabled'),
});
