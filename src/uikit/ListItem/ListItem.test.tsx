/*
 * Renders list rows and checks the order of their labels, the icons made from names, and the press
 * handler. Labels are recognised by the test ids of the label stack, and icons by the character
 * that draws them.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Colors } from '../tokens/Colors';
import { iconGlyphs } from '../tokens/iconGlyphs';
import { ListItem, type ListItemProps } from './ListItem';

const glyph = (name: keyof typeof iconGlyphs) =>
  screen.getByText(String.fromCodePoint(iconGlyphs[name]), { includeHiddenElements: true });

describe('ListItem', () => {
  it('shows a message as its subtitle, below or above the title', () => {
    const props: ListItemProps = { title: 'Wi-Fi', subtitleIntlId: $tk.errors.internetConnection };
    // The third part of the id is the role: `label-stack-primary-label` gives `primary`. The
    // results come in tree order, so the array shows which label is on top.
    const labels = () => screen.getAllByTestId(/^label-stack-/).map(({ props: { testID } }) => testID.split('-')[2]);
    render(<ListItem {...props} />);
    expect(labels()).toEqual(['primary', 'secondary']);
    screen.rerender(<ListItem {...props} subtitlePosition="above" />);
    expect(labels()).toEqual(['secondary', 'primary']);
  });

  it('renders icon names as icons, and the chevron in a lighter colour', () => {
    render(<ListItem title="Printer" left="print" right="chevron-right" />);
    expect(glyph('print')).toHaveStyle({ fontSize: 24, color: Colors.content.primary });
    expect(glyph('chevron-right')).toHaveStyle({ fontSize: 24, color: Colors.content.tertiary });
  });

  it('can be pressed by default', () => {
    const onPress = jest.fn();
    // Neither `interactive` nor a touchable component is given, so this covers the default
    // container.
    render(<ListItem title="Printer" onPress={onPress} />);
    fireEvent.press(screen.getByRole('button', { name: 'Printer' }));
    expect(onPress).toHaveBeenCalledTimes(1);
  });
});
