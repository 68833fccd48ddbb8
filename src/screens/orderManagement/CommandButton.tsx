import { Button } from '@/uikit/Button/Button';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { getExtendedTestID } from '../generic/testIds';

interface Props extends ButtonProps {
  /** The order waits for the answer to a command, and takes no other. */
  isInPendingState: boolean;
}

/** A button that moves an order on. While the order waits for an answer, a spinner stands in the label's place. */
export const CommandButton = ({ isInPendingState, ...props }: Props) => {
  const label = useIntlMessage(props.intlId, props.intlValues);
  if (!isInPendingState) return <Button {...props} />;
  const color = props.type === 'Danger' ? Colors.content.dangerPrimary : Colors.content.actionPrimary;
  const testID = getExtendedTestID(props.testID, 'loading');
  return (
    <Button {...props} disabled intlId={undefined} aria-label={label} aria-busy testID={testID}>
      <Spinner size={24} color={color} />
    </Button>
  );
};
