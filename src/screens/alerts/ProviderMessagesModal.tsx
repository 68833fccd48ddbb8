import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { closeProviderMessageModalAction, setProviderMessageDeliveredAsyncAction } from '@/rdx/app/actions';
import { selectProviderMessages, selectProviderMessagesModalVisible } from '@/rdx/app/selectors';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { Text } from '@/uikit/Text/Text';

const ids = $tid.components.AppMessage;

interface Props {
  message?: { id: number; message: string };
}

const Message = ({ message }: Props) => {
  const dispatch = useDispatch();
  const isVisible = useSelector(selectProviderMessagesModalVisible);
  const close = () => {
    if (!message) return;
    dispatch(setProviderMessageDeliveredAsyncAction.request({ messageId: message.id }));
    dispatch(closeProviderMessageModalAction());
  };
  return (
    <CommonModal isReadOnce isVisible={isVisible} modalType={CommonModalType.Dialog} onClose={close}>
      <View testID={ids.view} style={styles.message}>
        <Text type="HeadingXS" testID={ids.text} style={styles.text}>
          {message?.message}
        </Text>
      </View>
    </CommonModal>
  );
};

/** Shows the platform's messages to the restaurant, one after another. */
export const ProviderMessagesModal = () => {
  const [message] = useSelector(selectProviderMessages).provider_messages;
  // A new dialog for each message: the second of two quick taps on the close button must not close the next message unread.
  return <Message key={message?.id} message={message} />;
};

const styles = StyleSheet.create({
  message: { paddingBottom: 24 },
  text: { textAlign: 'center' },
});
