import { render, screen } from '@testing-library/react-native';
import { Colors } from '../tokens/Colors';
import type { IconName } from '../tokens/iconGlyphs';
import { Icon, type IconProps } from './Icon';

const draw = (props: Partial<IconProps>) => {
  render(<Icon testID="icon" name="close" size={24} {...props} />);
  return screen.getByTestId('icon', { includeHiddenElements: true });
};

it('renders a glyph in the primary colour, or in the given one', () => {
  expect(draw({})).toHaveTextContent('\ue912');
  expect(draw({})).toHaveStyle({ color: Colors.content.primary, fontSize: 24 });
  expect(draw({ color: Colors.content.tertiary })).toHaveStyle({ color: Colors.content.tertiary });
});

it('renders nothing for an icon name from the server that the font lacks', () => {
  const { icons }: { icons: IconName[] } = JSON.parse('{"icons":["rocket"]}');
  expect(draw({ name: icons[0] })).toHaveTextContent('');
});
