import { Button } from '@/uikit/Button/Button';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';

export interface BusyButtonProps extends Omit<ButtonProps, 'children' | 'disabled'> {
  isBusy?: boolean;
}

/** A button for long operations: while it is busy it is disabled, and shows a spinner instead of its label. */
export const BusyButton = ({ isBusy = false, intlId, ...props }: BusyButtonProps) => {
  const label = useIntlMessage(intlId);
  return (
    <Button
      {...props}
      intlId={isBusy ? undefined : intlId}
      disabled={isBusy}
      aria-busy={isBusy}
      aria-label={isBusy ? label : undefined}
    >
      <Spinner size={24} color={Colors.content.secondary} />
    </Button>
  );
};
