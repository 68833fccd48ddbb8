/*
 * Checks the badge through its rendered styles: paddings, minimum size, the square shape and which
 * colour wins while it is disabled. The height calculation is tested separately as a plain
 * function.
 */
import { render, screen } from '@testing-library/react-native';
import { Image } from '../Image/Image';
import { Colors } from '../tokens/Colors';
import { Badge, type BadgeProps } from './Badge';
import { getBadgeHeight } from './BadgeSizes';

const { bg, content } = Colors;
const icon = { iconName: 'star-filled' } as const;
const own = { backgroundColor: 'red', contentColor: 'blue' };

// In the first case the left side ends with an icon and takes the asset padding of size `s`, 4,
// while the right side ends with the label and takes the label padding, 6.
it.each<[string, BadgeProps, object]>([
  [
    'pads each side according to its content',
    { label: 'New', startAssets: [icon] },
    { paddingLeft: 4, paddingRight: 6 },
  ],
  ['without content has its minimum size', {}, { minWidth: 20, minHeight: 20, paddingLeft: 4 }],
  ['with a single icon can be square', { startAssets: [icon], forceSquareShape: true }, { aspectRatio: 1 }],
  [
    'with two icons is never square',
    { startAssets: [icon], endAssets: [icon], forceSquareShape: true },
    { paddingLeft: 4 },
  ],
  ['has the given colour', own, { backgroundColor: 'red' }],
  ['ignores the given colour while disabled', { ...own, disabled: true }, { backgroundColor: bg.neutralSecondary }],
  [
    'has the given colour with the preset for disabled ones',
    { ...own, preset: 'disabled' },
    { backgroundColor: 'red' },
  ],
])('a badge %s', (_, props, style) => {
  render(<Badge {...props} testID="badge" />);
  expect(screen.getByTestId('badge')).toHaveStyle(style);
});

// The list isn't empty, so the group around the assets is still rendered; only the picture inside
// it must be missing.
it('renders nothing for an asset without an icon or a picture', () => {
  render(<Badge startAssets={[{}]} />);
  expect(screen.UNSAFE_queryAllByType(Image)).toEqual([]);
});

it('ignores the given colour of a disabled label', () => {
  render(<Badge {...own} disabled label="New" />);
  expect(screen.getByText('New')).toHaveStyle({ color: content.tertiary });
});

// The first row passes `undefined` twice to cover the defaults, one line of size `s`.
it.each([
  [undefined, undefined, 20],
  [1, 'xs', 16],
  [2, 'l', 44],
  [2, 'xl', 48],
] as const)('calculates the height of a badge with %s lines of size %s', (lines, size, height) => {
  expect(getBadgeHeight(lines, size)).toBe(height);
});
