/*
 * Checks how preset styles combine with the `style` prop and which `Text` the factory uses.
 */
import { render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { FontTypes } from '../tokens/FontTypes';
import { typed } from './typed';

it('renders a component in its preset style, which the style prop overrides', () => {
  const Wide = typed(View)({ width: '100%', height: 10 });
  render(<Wide testID="box" style={{ height: 20 }} />);
  // The width comes from the preset, while the later height of 20 replaces its 10.
  expect(screen.getByTestId('box')).toHaveStyle({ width: '100%', height: 20 });
});

it('uses the kit’s own text instead of React Native’s', () => {
  const Red = typed.Text({ color: 'red' });
  render(<Red type="BodyMAccent">Busy</Red>);
  // Only the kit's text turns `type` into font styles.
  expect(screen.getByText('Busy')).toHaveStyle({ color: 'red', ...FontTypes.BodyMAccent });
});
