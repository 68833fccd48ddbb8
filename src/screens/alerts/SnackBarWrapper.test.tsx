import { screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import { showSnackBar } from '@/rdx/snackBar/slice';
import { renderInApp } from '@/screens/testing/renderInApp';
import { SnackBarWrapper } from './SnackBarWrapper';

test("a message is above the device's navigation buttons", () => {
  renderInApp(<SnackBarWrapper />, (dispatch) => dispatch(showSnackBar({ message: 'Failed', timeoutMs: 1000 })));
  const place = screen.UNSAFE_getByType(SnackBarWrapper).findAllByType(View)[0];
  expect(StyleSheet.flatten(place?.props.style).bottom).toBe(16 + 8);
});
