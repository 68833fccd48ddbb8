/*
 * Renders the dialog with varying props and compares the texts and spacers found in the tree. The
 * helpers at the top collect host elements in tree order, so one array shows both what is
 * displayed and in which sequence. Further tests cover a button's own props and the request to
 * close.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Modal, StyleSheet } from 'react-native';
import { Text } from '../Text/Text';
import { Colors } from '../tokens/Colors';
import { MessageDialog, type MessageDialogProps } from './MessageDialog';

const accept = { children: 'Accept', testID: 'accept' };
const back = { children: 'Back', testID: 'back' };
/**
 * Supplies the primary button; a case that passes its own replaces it entirely.
 */
const draw = (props: Partial<MessageDialogProps>) => <MessageDialog primaryButton={accept} {...props} />;

/**
 * Host elements have a string as their type, so the components that wrap them are not counted
 * twice.
 */
const hosts = (name: 'Text' | 'View') => screen.root.findAll(({ type }) => String(type) === name);
const texts = () => hosts('Text').map(({ props }) => props.children);
const views = () => hosts('View').map(({ props }) => StyleSheet.flatten(props.style) ?? {});

describe('MessageDialog', () => {
  // The columns are the case name, the props, the texts in order and the number of spacers.
  it.each<[string, Partial<MessageDialogProps>, string[], number]>([
    ['a title alone', { title: 'Late' }, ['Late', 'Accept'], 0],
    ['an empty title like any other', { title: '', message: 'Wait' }, ['', 'Wait', 'Accept'], 1],
    [
      'the children first, and the secondary button on the left',
      { title: 'Late', children: <Text>Order 7</Text>, secondaryButton: back },
      ['Order 7', 'Late', 'Back', 'Accept'],
      0,
    ],
    [
      'the main button on top in a column',
      { message: 'Wait', buttonDirection: 'column', secondaryButton: back },
      ['Wait', 'Accept', 'Back'],
      0,
    ],
  ])('shows %s', (_case, props, expected, spacers) => {
    render(draw(props));
    expect(texts()).toEqual(expected);
    // A spacer is recognised by its height of 16, so changing that height in the dialog requires a
    // change here.
    expect(views().filter(({ height }) => height === 16)).toHaveLength(spacers);
  });

  it('keeps the type and handler that a button is given', () => {
    const onPress = jest.fn();
    render(draw({ buttonDirection: 'column', primaryButton: { ...accept, type: 'DangerSmall', onPress } }));
    fireEvent.press(screen.getByRole('button', { name: 'Accept' }));
    expect(onPress).toHaveBeenCalledTimes(1);
    // The column layout must not replace the danger type that the button asks for.
    expect(views()).toContainEqual(expect.objectContaining({ backgroundColor: Colors.bg.dangerPrimary }));
  });

  it('reports Escape and the back button, but does not close by itself', () => {
    const onRequestClose = jest.fn();
    render(draw({ modal: true, modalProps: { onRequestClose } }));
    fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
    expect(onRequestClose).toHaveBeenCalledTimes(1);
    // The button is still there, as hiding the dialog is left to the owner of the handler.
    expect(screen.getByText('Accept')).toBeTruthy();
  });
});
