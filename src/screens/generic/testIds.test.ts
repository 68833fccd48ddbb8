import {
  getCustomTestID,
  getDisabledTestID,
  getErrorTestID,
  getExtendedTestID,
  getIndexTestID,
  getOptionCheckboxTestIDs,
  getSelectedTestID,
} from './testIds';

const list = $tid.components.DarkKitchen.ProviderList.list;

test.each([
  [getExtendedTestID(list, 'text'), `${list}.text`],
  [getErrorTestID(list), `${list}.error`],
  [getCustomTestID(list, 'kitchen'), `${list}.@kitchen`],
  [getIndexTestID(list, 0), `${list}.@0`],
  [getSelectedTestID(list), `${list}-selected`],
  [getDisabledTestID(list), `${list}-disabled`],
  [getOptionCheckboxTestIDs(list).checkedDisabled, `${list}.:checked-disabled`],
])('builds %s', (id, expected) => expect(id).toBe(expected));

test('the result is empty if any part is missing', () => {
  const built = [
    getExtendedTestID('', 'text'),
    getExtendedTestID(list, ''),
    getCustomTestID(list, ''),
    getIndexTestID(undefined, 1),
    getIndexTestID(list, undefined),
    getSelectedTestID(''),
    getDisabledTestID(undefined),
    getErrorTestID(''),
    ...Object.values(getOptionCheckboxTestIDs('')),
  ];
  expect(built.join('')).toBe('');
});
