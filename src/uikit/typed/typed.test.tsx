import { render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { FontTypes } from '../tokens/FontTypes';
import { typed } from './typed';

it('draws a component in its preset style, under the one at the place of use', () => {
  const Wide = typed(View)({ width: '100%', height: 10 });
  render(<Wide testID="box" style={{ height: 20 }} />);
  expect(screen.getByTestId('box')).toHaveStyle({ width: '100%', height: 20 });
});

it('offers the kit’s own text under the name of the toolkit’s', () => {
  const Red = typed.Text({ color: 'red' });
  render(<Red type="BodyMAccent">Busy</Red>);
  expect(screen.getByText('Busy')).toHaveStyle({ color: 'red', ...FontTypes.BodyMAccent });
});
