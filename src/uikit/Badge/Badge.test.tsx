import { render, screen } from '@testing-library/react-native';
import { Image } from '../Image/Image';
import { Colors } from '../tokens/Colors';
import { Badge, type BadgeProps } from './Badge';
import { getBadgeHeight } from './BadgeSizes';

const { bg, content } = Colors;
const icon = { iconName: 'star-filled' } as const;
const own = { backgroundColor: 'red', contentColor: 'blue' };

it.each<[string, BadgeProps, object]>([
  ['pads the sides by what stands there', { label: 'New', startAssets: [icon] }, { paddingLeft: 4, paddingRight: 6 }],
  ['without anything in it is a square pill', {}, { minWidth: 20, minHeight: 20, paddingLeft: 4 }],
  ['draws a single icon on a square', { startAssets: [icon], forceSquareShape: true }, { aspectRatio: 1 }],
  ['stays a pill with two', { startAssets: [icon], endAssets: [icon], forceSquareShape: true }, { paddingLeft: 4 }],
  ['takes its caller’s colour', own, { backgroundColor: 'red' }],
  ['takes no colour while disabled', { ...own, disabled: true }, { backgroundColor: bg.neutralSecondary }],
  ['takes one in the look of a disabled one', { ...own, preset: 'disabled' }, { backgroundColor: 'red' }],
])('a badge %s', (_, props, style) => {
  render(<Badge {...props} testID="badge" />);
  expect(screen.getByTestId('badge')).toHaveStyle(style);
});

it('draws nothing for an asset without an icon or a picture', () => {
  render(<Badge startAssets={[{}]} />);
  expect(screen.UNSAFE_queryAllByType(Image)).toEqual([]);
});

it('draws a disabled label faintly, whatever colour it was given', () => {
  render(<Badge {...own} disabled label="New" />);
  expect(screen.getByText('New')).toHaveStyle({ color: content.tertiary });
});

it.each([
  [undefined, undefined, 20],
  [1, 'xs', 16],
  [2, 'l', 44],
  [2, 'xl', 48],
] as const)('tells the height of a badge with %s lines of size %s', (lines, size, height) => {
  expect(getBadgeHeight(lines, size)).toBe(height);
});
