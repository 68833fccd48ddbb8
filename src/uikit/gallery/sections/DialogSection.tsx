/*
 * Shows message dialogs inline, each within a box of fixed size, and one real modal that a button
 * opens. The inline ones are always visible and have no press handlers. The modal reuses their
 * texts and button labels and adds the handlers that close it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../Button/Button';
import { Icon } from '../../Icon/Icon';
import { MessageDialog, type MessageDialogProps } from '../../MessageDialog/MessageDialog';
import { Colors } from '../../tokens/Colors';
import { Section, Specimen } from '../Section';

/**
 * Holds the label only, so that the inline dialogs can use it as it is and the modal can spread it
 * and add a handler and a test ID.
 */
const accept = { children: 'Accept' };
const back = { children: 'Back' };
const title = 'Close the restaurant?';
const message = 'Orders that you have accepted stay. No new ones will come in until you open again.';

/**
 * The entries vary direction, number of buttons, and presence of title, message and own content.
 * The key is the caption.
 */
const dialogs: Record<string, MessageDialogProps> = {
  'row, one button': { title, primaryButton: accept },
  'row, two buttons': { title, message, primaryButton: accept, secondaryButton: back },
  'column, one button': { message, buttonDirection: 'column', primaryButton: accept },
  'column, own content': {
    title,
    message,
    buttonDirection: 'column',
    primaryButton: accept,
    secondaryButton: back,
    children: <Icon name="clock" size={48} />,
  },
};

export const DialogSection = () => {
  // The modal is mounted only while this is true, so it is created anew at each opening.
  const [isOpen, setIsOpen] = useState(false);
  // Shared by accept, back and the modal's close request, such as the Android back button; without
  // the last, that button would leave the dialog open.
  const close = () => setIsOpen(false);
  return (
    <Section title="MessageDialog">
      {Object.entries(dialogs).map(([name, props]) => (
        <Specimen key={name} name={name}>
          <View style={styles.screen}>
            <MessageDialog {...props} />
          </View>
        </Specimen>
      ))}
      <Button type="SecondarySmall" testID="dialog.open" onPress={() => setIsOpen(true)}>
        Open a modal dialog
      </Button>
      {isOpen && (
        <MessageDialog
          modal
          modalProps={{ onRequestClose: close }}
          testID="dialog"
          title={title}
          message={message}
          buttonDirection="column"
          primaryButton={{ ...accept, onPress: close, testID: 'dialog.accept' }}
          secondaryButton={{ ...back, onPress: close, testID: 'dialog.back' }}
        />
      )}
    </Section>
  );
};

const styles = StyleSheet.create({
  screen: { width: 336, height: 400, backgroundColor: Colors.bg.neutralSecondary },
});
