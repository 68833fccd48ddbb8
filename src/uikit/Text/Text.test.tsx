import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Colors } from '../tokens/Colors';
import { FontTypes } from '../tokens/FontTypes';
import { DefaultTextStyle, setDefaultConfiguration } from './defaultConfiguration';
import { Text, type TextProps } from './Text';

const draw = (props: TextProps) => {
  render(<Text testID="text" {...props} />);
  return screen.getByTestId('text');
};
const styleOf = (props: TextProps) => StyleSheet.flatten(draw(props).props.style);

describe('Text', () => {
  it('shows a message with its values, which may be elements, instead of the children', () => {
    const total = $tk.screens.ParallelFlow.IncomingOrders.totalOrderPriceLabel;
    expect(draw({ intlId: total, intlValues: { value: '€9.50' }, children: 'nothing' })).toHaveTextContent(
      'Total: €9.50',
    );
    screen.unmount();
    draw({ intlId: total, intlValues: { value: <Text color={Colors.red700}>€9.50</Text> } });
    expect(screen.getByText('€9.50')).toHaveStyle({ color: Colors.red700 });
  });

  it('breaks long words without cutting them off, also in the values of a message', () => {
    const value = `short x${'ก็'.repeat(300)}花生`;
    const written = `short x${'ก็'.repeat(100)}\u200B${'ก็'.repeat(100)}\u200B${'ก็'.repeat(100)}\u200B花生`;
    expect(draw({ children: value })).toHaveTextContent(written);
    screen.unmount();
    const total = $tk.screens.ParallelFlow.IncomingOrders.totalOrderPriceLabel;
    expect(draw({ intlId: total, intlValues: { value } })).toHaveTextContent(`Total: ${written}`);
  });

  it('keeps an amount on one line', () => {
    const written = 'Received 12\u00A0345,00\u00A0€ at 10';
    const normalizer = (text: string) => text;
    expect(draw({ children: 'Received 12 345,00 € at 10' })).toHaveTextContent(written, { normalizer });
  });

  it.each<[TextProps, object]>([
    [{}, DefaultTextStyle],
    [{ type: 'BodyXSRegular' }, { ...DefaultTextStyle, ...FontTypes.BodyXSRegular }],
    [
      { type: 'HeadingXL', color: 'red', style: { color: 'blue' } },
      { ...FontTypes.HeadingXL, color: 'blue' },
    ],
    [{ noDefaults: true }, {}],
  ])('styles %j by its type, then its colour, then its own style', (props, style) => {
    expect(styleOf(props)).toEqual(style);
  });

  it.each<[TextProps, number | undefined]>([
    [{ ellipsizeMode: 'tail' }, 1],
    [{ ellipsizeMode: 'tail', numberOfLines: 0 }, 1],
    [{ ellipsizeMode: 'tail', numberOfLines: 3 }, 3],
    [{}, undefined],
  ])('limits %j to the right number of lines', (props, lines) => {
    expect(draw(props).props.numberOfLines).toBe(lines);
  });

  it.each<[TextProps, string]>([
    [{ type: 'HeadingS' }, 'heading'],
    [{ type: 'HeadingS', accessibilityRole: 'link' }, 'link'],
  ])('announces %j', (props, role) => {
    draw({ ...props, children: 'Orders' });
    expect(screen.getByRole(role as 'link')).toHaveTextContent('Orders');
  });

  it('has the default props of all texts', () => {
    setDefaultConfiguration({ textProps: { maxFontSizeMultiplier: 1.5 } });
    expect(draw({}).props.maxFontSizeMultiplier).toBe(1.5);
    setDefaultConfiguration({ textProps: {} });
  });
});
