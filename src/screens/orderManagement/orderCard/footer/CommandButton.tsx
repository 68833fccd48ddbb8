import { StyleSheet } from 'react-native';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Button } from '@/uikit/Button/Button';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';

interface Props extends Omit<ButtonProps, 'children'> {
  /** A command of the order is in flight: the button is disabled and shows a spinner. */
  isInPendingState: boolean;
}

const { dangerPrimary, actionPrimary } = Colors.content;

/** A button that acts on an order. */
export const CommandButton = ({ isInPendingState, intlId, intlValues, testID, style, ...others }: Props) => {
  const label = useIntlMessage(intlId, intlValues);
  const props = { ...others, style: [styles.background, style] };
  if (!isInPendingState) return <Button {...props} intlId={intlId} intlValues={intlValues} testID={testID} />;
  return (
    <Button {...props} disabled aria-busy aria-label={label} testID={getExtendedTestID(testID, 'loading')}>
      <Spinner size={24} color={props.type === 'Danger' ? dangerPrimary : actionPrimary} />
    </Button>
  );
};

// Grey buttons are transparent. Without a background, the order would show through them in the fixed footer.
const styles = StyleSheet.create({ background: { backgroundColor: Colors.layer.floor1, borderRadius: 100 } });
