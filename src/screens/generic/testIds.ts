import { getExtendedTestID } from '@/uikit/getExtendedTestID';

export { getExtendedTestID };

// A point joins the name of a part, a point and an at sign one of many, a hyphen a state. Without an id there is none.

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
