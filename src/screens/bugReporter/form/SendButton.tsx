/*
 * Shows a button that is disabled and swaps its label for a spinner while something is being sent.
 */
import { Button } from '@/uikit/Button/Button';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { useDeviceSize } from '../useDeviceSize';

interface Props {
  label: string;
  isSending: boolean;
  onPress(): void;
}

/**
 * The label is also the aria-label, so the button keeps its name while the spinner hides the text.
 */
export const SendButton = ({ label, isSending, onPress }: Props) => {
  const { isSmallDevice } = useDeviceSize();
  const type = isSmallDevice ? 'PrimarySmall' : 'Primary';
  return (
    <Button type={type} disabled={isSending} aria-label={label} onPress={onPress}>
      {isSending ? (
        <Spinner size={24} />
      ) : (
        <Text type={isSmallDevice ? 'BodyMAccent' : 'BodyLAccent'} color={Colors.white}>
          {label}
        </Text>
      )}
    </Button>
  );
};
